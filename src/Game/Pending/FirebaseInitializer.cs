/*
 * Plays the part of the Firebase start-up with a mock: actions run at once and user properties are
 * dropped with success. Received tokens are still passed on to the subscribers of OnTokenReceived.
 */
namespace ZelqPlatform.Core;

public enum FirebaseType
{
    Mock = 0,
    Implemented = 1,
}

public static class FirebaseInitializer
{
    public static EventHandler<string>? OnTokenReceived;

    public static bool CheckAndFixedFirebase => true;

    public static void OnFIRTokenReceived(object? sender, Orbolo.Device.Cloud.TokenReceivedEventArgs e) => OnTokenReceived?.Invoke(sender, e.Token);

    public static FirebaseType Type => FirebaseType.Mock;

    /// <summary>
    /// Runs the action before returning, on the caller's thread; if it throws, the exception
    /// reaches the caller and no code is returned.
    /// </summary>
    public static int InvokeWithInitSafety(Action action)
    {
        action();
        return ZelqConstants.Success;
    }

    public static int SetUserPropertyWithInitSafety(string key, string value) => ZelqConstants.Success;
}
