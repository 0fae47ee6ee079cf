/*
 * Shows how far the player has come through the three stages of a day. Build makes one well per
 * stage and keeps its switchable parts in a row record, and Apply turns those parts on or off for
 * the current stage. The glow of a newly reached stage is shown once, with a sound, and the
 * manager remembers that it has been shown.
 */
namespace Orbolo;

/// <summary>The parts of one stage on the way through a day.</summary>
public sealed record BlastMineStageRow(
    GameObject openStage, GameObject lockIcon, GameObject box, GameObject effect, GameObject retryEffect);

/// <summary>The three stages side by side: chests as far as the player has come, and locks beyond.</summary>
public sealed class BlastMineStageProgressView : Component
{
    internal const float Height = 160;
    const string UnlockSound = "sfx/00.common/common_unlocked";

    internal BlastMineStageRow[] stageRows = [];

    public static BlastMineStageProgressView Build(Component parent)
    {
        var view = parent.Rect("Stages", 540, Height).Add<BlastMineStageProgressView>();
        view.stageRows = [Stage(1), Stage(2), Stage(3)];
        return view;

        BlastMineStageRow Stage(int stage)
        {
            // Centres the wells around stage 2: the offsets are -184, 0 and 184.
            var well = view.Well(164, 140).At((stage - 2) * 184, 10);
            var card = well.Card(172, 150).Named("Current");
            var glow = well.Rays(210, KeyColour.Honey.Light).At(0, 16);
            var retry = well.Halo(170, KeyColour.Orange.Light).At(0, 16);
            var chest = well.Icon(BlastMineLook.Chest(stage), 96).At(0, 20);
            var padlock = well.Icon("icon_lock", 68).At(0, 20);
            well.Label("", new(24, Pal.Ink), 148).Named("Stage").At(0, -42);
            return new(card.gameObject, padlock.gameObject, chest.gameObject, glow.gameObject, retry.gameObject);
        }
    }

    /// <summary>
    /// With currentStage 2, stage 1 shows its chest, stage 2 its chest and the card, and stage 3
    /// its lock.
    /// </summary>
    public void Apply(int currentStage, bool isRetry)
    {
        // Captions are matched to stages by position, so each well must hold a single label and be
        // built in stage order. A further label would shift the numbers.
        var captions = AllInChildren<Label>(includeInactive: true);
        for (var stage = 1; stage <= stageRows.Length; stage++)
        {
            var row = stageRows[stage - 1];
            var isCurrent = stage == currentStage;
            BlastMineLook.WriteStage(captions[stage - 1], stage);
            row.openStage.SetActive(isCurrent);
            row.lockIcon.SetActive(stage > currentStage);
            row.box.SetActive(stage <= currentStage);
            // The order of the tests matters: AnnounceUnlock plays a sound and uses up the one
            // showing, so it must be reached only for the current stage, on a first try, beyond
            // stage 1. Stage 1 glows at each such call.
            row.effect.SetActive(isCurrent && !isRetry && (stage == 1 || AnnounceUnlock(stage)));
            row.retryEffect.SetActive(isCurrent && isRetry);
        }
    }

    /// <summary>True only the first time.</summary>
    static bool AnnounceUnlock(int stage)
    {
        if (BlastMineManager.Instance.HasShownStageUnlockEffect(stage))
            return false;
        BlastMineManager.Instance.MarkStageUnlockEffectShown(stage);
        SoundWrapper.Play(UnlockSound);
        return true;
    }
}
