import com.corvanto.mistrale.QXTRV.VantorOddvista;

import java.io.File;
import java.lang.reflect.Method;
import java.lang.reflect.Modifier;
import java.nio.file.Files;
import java.util.ArrayList;
import java.util.List;
import java.util.Random;

/**
 * Loads the game into a real Java machine and calls all its functions in any order, from several threads,
 * before there is anything to draw on. Nothing may bring it down.
 */
public class PhoneTest {
    private static final int THREADS = 8, CALLS = 5000;
    private static final String[] TEXTS = {
        null, "", "小船長", "布丁🍮", "\ud83d cut", "\0", "%s%n%d", "{\"a\":", "../../etc/passwd", "x".repeat(70000),
    };
    private static final int[] NUMBERS = {0, 1, 2, -1, 3, 999, Integer.MAX_VALUE, Integer.MIN_VALUE};
    private static final float[] PLACES = {0, 400, -1, Float.NaN, Float.POSITIVE_INFINITY};

    /** Asks the activity through the game's own door; returns what came back otherwise than it should. */
    private static native String askActivity();

    private static Object any(Class<?> type, Random random) {
        if (type == String.class)
            return TEXTS[random.nextInt(TEXTS.length)];
        if (type == int.class)
            return NUMBERS[random.nextInt(NUMBERS.length)];
        if (type == float.class)
            return PLACES[random.nextInt(PLACES.length)];
        return random.nextBoolean();
    }

    private static int lengthOf(String text) {
        return text.length();
    }

    private static void callAll(List<Method> methods, int seed) {
        final Random random = new Random(seed);
        for (int i = 0; i < CALLS; ++i) {
            final Method method = methods.get(random.nextInt(methods.size()));
            final Object[] arguments = new Object[method.getParameterCount()];
            for (int j = 0; j < arguments.length; ++j)
                arguments[j] = any(method.getParameterTypes()[j], random);
            try {
                method.invoke(null, arguments);
            } catch (ReflectiveOperationException problem) {
                problem.printStackTrace();
                System.exit(1);
            }
        }
    }

    public static void main(String[] libraries) throws Exception {
        for (String library : libraries)
            System.load(library);

        final List<Method> methods = new ArrayList<>();
        for (Method method : VantorOddvista.class.getDeclaredMethods())
            if (Modifier.isNative(method.getModifiers()))
                methods.add(method);

        final List<Thread> threads = new ArrayList<>();
        for (int i = 0; i < THREADS; ++i) {
            final int seed = i;
            threads.add(new Thread(() -> callAll(methods, seed)));
        }
        for (Thread thread : threads)
            thread.start();
        for (Thread thread : threads)
            thread.join();

        // Java itself lives on faults: where a text is missing, for instance.
        final File crashes = Files.createTempDirectory("crashes").toFile();
        VantorOddvista.setUpBreakpad(crashes.toString());
        for (int i = 0; i < 1000000; ++i)
            lengthOf("x");
        for (int i = 0; i < 10; ++i)
            try {
                lengthOf(null);
            } catch (NullPointerException expected) {
            }
        for (File report : crashes.listFiles())
            report.delete();
        crashes.delete();

        VantorOddvista.setApplicationOldState(45);
        final String wrong = VantorOddvista.getApplicationOldState() == 45 ? askActivity() : "the state is lost";
        System.out.println(methods.size() + " functions called. " + wrong);
        System.exit(wrong.isEmpty() ? 0 : 1);
    }
}
