namespace Orbolo;

/// <summary>What banners and start popups share about showing an event, open or still locked.</summary>
public static class LiveOpsExposureHelper
{
    /// <summary>So many levels before it opens an event shows as locked.</summary>
    public const int ExposureLevelWindow = 50;

    const string lockShakeSoundKey = "sfx/00.common/common_locked";

    public static bool IsEventEnabled(string? eventId) => string.IsNullOrEmpty(eventId) || LiveOps.Gate(eventId, 1).StateAllowsActive;

    public static bool IsAvailableLevel(int unlockLevel) => PlayerInfo.HighestClearedLevelNumber >= unlockLevel;

    public static bool IsWithinLockedPreview(int unlockLevel) =>
        IsAvailableLevel(Math.Max(unlockLevel - ExposureLevelWindow, 0)) && !IsAvailableLevel(unlockLevel);

    public static string GetUnlockAtLevelText(int unlockLevel) => LocalizedStringFormatter.Format("Unlock\nat Lv.{0}", unlockLevel);

    public static void ShakeLockIcon(Transform? lockIcon)
    {
        if (lockIcon == null)
            return;
        SoundWrapper.Play(lockShakeSoundKey);
        Tweens.Kill(lockIcon);
        lockIcon.LocalAngles = Vector3.Zero;
        var shake = Tween.Sequence().Id(lockIcon).LinkTo(lockIcon);
        foreach (var angle in (ReadOnlySpan<float>)[12, -12, 8, -8, 0])
            shake.Append(Tween.Rotate(lockIcon, angle, 0.08f));
    }
}
