namespace ZelqModule.Utility;

public static class MultiPlatformUtility
{
    /// <summary>Whether progress can be kept with an account.</summary>
    public static bool IsDataSyncSupported() => FirebaseInitializer.Type == FirebaseType.Implemented;
}

/// <summary>Windows only; other platforms have no letter box.</summary>
public sealed class WindowsStoreUtility : Component
{
    [MustBeVoid]
    public static void MakeLetterBoxView(int width, int height, Tint backGroundColor, bool forceUpdate = false)
    {
    }
}

/// <summary>Adjusts the area that notches and rounded corners leave free.</summary>
public abstract class AbstractSafeAreaExtension : Component
{
    /// <summary>Whether the area must be applied again.</summary>
    public abstract bool NeedUpdate();

    public abstract int ChangeSafeAreaInPixel(ref Box safeArea);

    /// <param name="safeArea">In parts of the screen.</param>
    public abstract int ChangeSafeAreaInRatio(ref Box safeArea);
}
