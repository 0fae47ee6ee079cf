namespace ZelqPlatform.Core;

public enum FirebaseType
{
    Mock = 0,
    Implemented = 1,
}

public static class FirebaseInitializer
{
    public static FirebaseType Type => FirebaseType.Mock;

    public static int InvokeWithInitSafety(Action action)
    {
        action();
        return ZelqConstants.Success;
    }

    public static int SetUserPropertyWithInitSafety(string key, string value) => ZelqConstants.Success;
}
