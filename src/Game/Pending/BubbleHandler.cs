namespace Orbolo;

// What the board calls of the bubble's looks and motion.
partial class BubbleHandler
{
    public ZelqResult Initialize() => ZelqResult.Success;

    public ZelqResult RegisterEventHandler() => ZelqResult.Success;

    public ZelqResult UnregisterEventHandler() => ZelqResult.Success;

    public ZelqResult Release() => ZelqResult.Success;

    public ZelqResult OnCoverStateChanged(bool hasCover) => ZelqResult.Success;

    public ZelqResult SetThunder() => ZelqResult.Success;

    public bool IsActiveAnyObject(out string reason)
    {
        reason = "";
        return true;
    }

    public ZelqResult SendErrorLog(string logTitle, string? additionalInfo = null) => ZelqResult.Success;

    public IEnumerator CoAnimationMatch(AnimationMatchParams matchParams)
    {
        yield return Wait.Seconds(matchParams.OffsetTime);
        matchParams.ReturnPoint?.Invoke(this, 0, matchParams.IsHitBeam);
    }
}
