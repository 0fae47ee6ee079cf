namespace ZelqModule.Utility;

/// <summary>
/// Keeps its rectangle inside the part of the screen that no notch covers. Extensions on the same object may change that part.
/// </summary>
public class ExtensibleSafeArea : Component
{
    const float FakeNotchHeight = .05f;

    /// <summary>Shows in the editor what a notched screen would look like.</summary>
    [Bound] internal bool fakeNotch;

    RectTransform rectTransform = null!;
    AbstractSafeAreaExtension[] extensions = [];

    protected override void OnStart()
    {
        rectTransform = (RectTransform)transform;
        extensions = [.. gameObject.Components.OfType<AbstractSafeAreaExtension>()];
        UpdateAnchor();
    }

    protected override void OnUpdate()
    {
        if (NeedUpdate())
            UpdateAnchor();
    }

    [CalledPerFrame, FailureValue(false)]
    bool NeedUpdate()
    {
        foreach (var extension in extensions)
            if (extension.NeedUpdate())
                return true;
        return false;
    }

    public int UpdateAnchor()
    {
        var area = Screen.SafeArea;
        if (DeviceInfo.IsEditor && fakeNotch)
            area = new(area.X, area.Y + Screen.Height * FakeNotchHeight, area.Width, area.Height - 2 * Screen.Height * FakeNotchHeight);
        foreach (var extension in extensions)
            extension.ChangeSafeAreaInPixel(ref area);
        area = new(area.Min / Screen.Size, area.Size / Screen.Size);
        foreach (var extension in extensions)
            extension.ChangeSafeAreaInRatio(ref area);
        rectTransform.AnchorMin = area.Min;
        rectTransform.AnchorMax = area.Max;
        return ZelqConstants.Success;
    }
}

/// <summary>Moves the upper and the lower edge a little on phones with a notch.</summary>
public class IosNotchOffsetSafeAreaExtension : AbstractSafeAreaExtension
{
    /// <summary>In parts of the screen's height; up is positive.</summary>
    [Bound] internal float topRatioOffset, bottomRatioOffset;

    /// <summary>Applies them in the editor too.</summary>
    [Bound] internal bool fakeDevice;

    [FailureValue(false)]
    public override bool NeedUpdate() => false;

    public override int ChangeSafeAreaInPixel(ref Box safeArea) => ZelqConstants.Success;

    public override int ChangeSafeAreaInRatio(ref Box safeArea)
    {
        if (DeviceInfo.IsEditor ? fakeDevice : IsNotchDevice())
            safeArea = new(safeArea.X, safeArea.Y + bottomRatioOffset, safeArea.Width,
                safeArea.Height + topRatioOffset - bottomRatioOffset);
        return ZelqConstants.Success;
    }

    [FailureValue(false)]
    static bool IsNotchDevice() =>
        DeviceInfo.Platform == DevicePlatform.IPhone && Vector2.DistanceSquared(Screen.SafeArea.Size, Screen.Size) >= 1e-10f;
}

/// <summary>Keeps a portrait screen on wide windows: a band in the middle, no wider than this ratio.</summary>
public class PortraitSafeArea : AbstractSafeAreaExtension
{
    [Bound] internal float maxScreenWidth = 3, maxScreenHeight = 4;

    [NotCopied] int previousWidth, previousHeight;

    [CalledPerFrame, FailureValue(false)]
    public override bool NeedUpdate()
    {
        if (Screen.Width == previousWidth && Screen.Height == previousHeight)
            return false;
        previousWidth = Screen.Width;
        previousHeight = Screen.Height;
        return true;
    }

    public override int ChangeSafeAreaInPixel(ref Box safeArea) => ZelqConstants.Success;

    public override int ChangeSafeAreaInRatio(ref Box safeArea)
    {
        float aspect = Screen.Width / (float)Screen.Height, maxAspect = maxScreenWidth / maxScreenHeight;
        if (aspect <= maxAspect)
            return ZelqConstants.Success;
        var cut = (aspect - maxAspect) / aspect;
        safeArea = new(safeArea.X + cut / 2, safeArea.Y, safeArea.Width - cut, safeArea.Height);
        return ZelqConstants.Success;
    }
}
