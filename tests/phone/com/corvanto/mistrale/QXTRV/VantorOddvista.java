package com.corvanto.mistrale.QXTRV;

/** What the phone's activity and the game know of each other. */
public class VantorOddvista {
    private static final VantorOddvista activity = new VantorOddvista();

    public static Object getActivity() {
        return activity;
    }

    // What the game calls.

    public String joined(String text, int number, long large, boolean yes) {
        return text + number + large + yes;
    }

    public boolean isLong(String text) {
        return text.length() > 1000;
    }

    public int count(String text) {
        return text.length();
    }

    public long large() {
        return 1L << 40;
    }

    public String nothing() {
        return null;
    }

    public int fails() {
        throw new IllegalStateException("as it should");
    }

    // What it is called with.

    public static native void KakaoLoginOK();
    public static native void KakaoLoginFailed();
    public static native void loginResult(int result);
    public static native void loginResult2(String text);
    public static native void isAuthResult(int result);
    public static native void isAuthResult2(int result);
    public static native void isAuthResult3(int result);
    public static native void isAuthResult4(int result);
    public static native void KakaoLogoutOK();
    public static native void KakaoLogoutFailed();
    public static native void KakaoUnregisterOK();
    public static native void KakaoUnregisterFailed();
    public static native void KakaoLocaluserOK(String id, String nickname, String picture, boolean blocked);
    public static native void KakaoLocaluserFailed();
    public static native void initKakaoAppFriends();
    public static native void AddKakaoAppFriends(String id, String nickname, String picture);
    public static native void KakaoFriendsOK(int count);
    public static native void initKakaoFriends();
    public static native void AddKakaoFriends(String id, String nickname, String picture);
    public static native void KakaoFriendsOK2(int count);
    public static native void KakaoFriendsFailed();
    public static native void KakaoSendMessageOK();
    public static native void KakaoSendMessageFailed(int code);

    public static native void OnBuyResult(String data, String signature, String order);
    public static native void OnBuyRetryResult(String data, String signature, String order, String product);
    public static native void OnBuyCancel();
    public static native void OnBuyFailed();
    public static native void OnBuySucess();
    public static native void callVideoCompleted();

    public static native void callPre();
    public static native void callNext();
    public static native void gameFinish();
    public static native void backKeyProcess();
    public static native void pushReturnApp(String message);
    public static native void setUpBreakpad(String folder);
    public static native void nativeCrash();

    public static native int getApplicationState();
    public static native int getApplicationOldState();
    public static native int getApplicationFuncCase();
    public static native int getApplicationGamemode();
    public static native void setApplicationOldState(int state);

    public static native void gameFolders(String packageFolder, String writable);
    public static native void gameSurface(int width, int height, boolean lost);
    public static native void gameFrame();
    public static native void gameTouch(int what, int finger, float x, float y);
    public static native void gameBack();
    public static native void gameTyped(String text);
    public static native void gameComposed(String text);
    public static native void gameErased();
    public static native void gameTypingDone();
    public static native void gameBackground();
    public static native void gameForeground();
}
