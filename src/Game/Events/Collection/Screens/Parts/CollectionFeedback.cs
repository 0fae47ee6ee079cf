/*
 * Maps moments of the album to a sound, a haptic or both, by three routes. Play spaces out repeats
 * of a sound and adds a haptic, PlayAtOnce asks for no spacing, and PlayPerBadge also lifts the
 * channel limit of the clip.
 */
namespace Orbolo;

/// <summary>The sounds and pulses of the album, so that a moment feels the same on every screen.</summary>
public static class CollectionFeedback
{
    const float MinimumInterval = .04f;

    public static void PackAppear() => Play("collection_move", HapticType.Light);

    public static void PackWobble() => PlayAtOnce("badgepack_wobble");

    public static void PackOpen() => Play("collection_pack_open", HapticType.Medium);

    public static void BadgeMove() => PlayPerBadge("badge_move");

    public static void BadgeFlip(bool isNew) => PlayPerBadge(isNew ? "badge_flip_new" : "badge_flip2");

    public static void BadgeDisappear() => PlayAtOnce("icon_add");

    public static void SkipBadges() => PlayAtOnce("badge_skip");

    public static void RevealAll() => Play("badge_skip", HapticType.Heavy);

    public static void ClaimBadges() => HapticHelper.TryPlayHaptic(HapticType.Medium);

    public static void ConvertStars() => Play("box_in", HapticType.Light);

    public static void SetComplete() => Play("ranking_result", HapticType.Medium);

    public static void CollectionComplete() => Play("applause", HapticType.Heavy);

    public static void EmblemFocus() => Play("collection_move", HapticType.Medium);

    public static void EmblemEquip() => Play("common_getitem", HapticType.Light);

    public static void StarArrive()
    {
        PlayPerBadge("collection_earn");
        HapticHelper.TryPlayHaptic(HapticType.Light);
    }

    /// <summary>
    /// The sound is told not to bring a haptic of its own, so the one felt is the one named here.
    /// </summary>
    public static void Play(string sound, HapticType haptic)
    {
        SoundWrapper.Play(sound, MinimumInterval, playHaptic: false);
        HapticHelper.TryPlayHaptic(haptic);
    }

    /// <summary>Any number of cards may sound at once.</summary>
    static void PlayPerBadge(string sound)
    {
        // The limit has to be lifted before the sound is asked for, so that a row of cards turning
        // together can overlap instead of competing for channels.
        SoundWrapper.SetMaxChannelForClip(sound, int.MaxValue);
        PlayAtOnce(sound);
    }

    static void PlayAtOnce(string sound) => SoundWrapper.Play(sound, 0, playHaptic: false);
}
