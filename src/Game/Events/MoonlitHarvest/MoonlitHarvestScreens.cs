/*
 * Builds the event's badges, banner and popups on the shared RivalRace classes. The static methods
 * marked Template build the game objects, while the constructors tie the live classes to the
 * manager or the season status. The title, banner and popups take their style from
 * MoonlitHarvestLook.Look, so a change there reaches them together.
 */
namespace Orbolo;

public class MoonlitHarvestBadgeInitializer() : RedDotInitializer(MoonlitHarvestManager.Instance.PROGRESS_BADGE_PATH, showsCount: true);

public class MoonlitHarvestNoticeBadgeInitializer() : RedDotInitializer(MoonlitHarvestManager.Instance.NOTICE_BADGE_PATH);

/// <summary>An orchard at night, with a basket of moon berries.</summary>
static class MoonlitHarvestLook
{
    /// <summary>
    /// The {0} in the chest name is a format slot. The start popup and the main popup write
    /// img_moonlitharvest_open out for themselves and don't follow a change of the picture here.
    /// </summary>
    internal static readonly RivalRaceLook Look = new(
        new("Moonlit Harvest", KeyColour.Navy, "moonlit_scene", "img_moonlitharvest_open", HasWordmark: true), "moonlit_berry", Tone.Blue,
        "chest_moonlitharvest{0}", RewardChestBase.EventType.MoonlitHarvestChest, RewardChestBase.EventType.MoonlitHarvestSingle,
        SheetTop: 590);

    [Template("MoonlitHarvestTitle")]
    static GameObject Title() => EventTitles.Build("MoonlitHarvestTitle", Look.Event);

    [Template("MoonlitHarvestCollectPopup")]
    static GameObject Steps() => LocalDummyEventCollectPopup.Build("MoonlitHarvestCollectPopup");
}

public class MoonlitHarvestBanner() : RivalRaceBanner(MoonlitHarvestSeasonStatus.Instance, MoonlitHarvestLook.Look)
{
    /// <summary>
    /// nameof ties the template's name to the class, so renaming the class renames the template
    /// with it.
    /// </summary>
    [Template(nameof(MoonlitHarvestBanner))]
    static GameObject Build() => Build<MoonlitHarvestBanner>(MoonlitHarvestLook.Look, (_, view) =>
    {
        view.RedDot<MoonlitHarvestNoticeBadgeInitializer>();
        view.RedDot<MoonlitHarvestBadgeInitializer>();
    });
}

public class MoonlitHarvestStartPopup() : RivalRaceStartPopup(MoonlitHarvestManager.Instance)
{
    [Template(nameof(MoonlitHarvestStartPopup))]
    static GameObject Build() => Build<MoonlitHarvestStartPopup>(
        MoonlitHarvestLook.Look, "img_moonlitharvest_open", "Win levels to pick more Moon Berries than your rivals!");
}

public class MoonlitHarvestTutorialPopup : SequentialTutorialPopup
{
    /// <summary>
    /// That hard levels give more rests on MoonlitHarvestScoreCalculator, which pays 1, 3 and 5.
    /// The texts are fixed, so a change of those rules has to be carried over here by hand.
    /// </summary>
    [Template(nameof(MoonlitHarvestTutorialPopup))]
    static GameObject Build() => EventFrame.Help<MoonlitHarvestTutorialPopup>(MoonlitHarvestLook.Look.Event,
    [
        new("moonlit_berry", "Win levels to pick Moon Berries. Hard levels give more!"),
        new("icon_chest_moonlitharvest1", "Claim bonus rewards as you progress!"),
        new("event_cup", "Finish in the top ten to win ranking rewards!"),
    ]);
}

public class MoonlitHarvestMainPopup() : RivalRaceMainPopup(MoonlitHarvestManager.Instance, MoonlitHarvestLook.Look)
{
    const string TutorialMessage1 = "Collect more Moon Berries than\nother players to win ranking rewards!";

    /// <summary>
    /// The ranking text goes with the first message position. ProgressLesson takes the second, with
    /// a text inherited from the base.
    /// </summary>
    protected override Lesson RankingLesson => new(TutorialMessage1, tutoMsgPos1);

    protected override Lesson ProgressLesson => new(ProgressMessage, tutoMsgPos2);

    /// <summary>
    /// The overlay has a redraw method for this event's banner alone, so the shared popup leaves
    /// the choice to this override.
    /// </summary>
    protected override void RedrawBanner(LevelSceneOverlayHandler overlay) => overlay.RedrawMoonlitHarvestBanner();

    [Template(nameof(MoonlitHarvestMainPopup))]
    static GameObject Build() => Build<MoonlitHarvestMainPopup>(MoonlitHarvestLook.Look, gaugeY: 592, (popup, _) =>
    {
        // The shared builder calls this back with the popup, whose topDecoObj must be set by then,
        // as both decorations are hung from it.
        var stage = popup.topDecoObj;
        stage.Picture("img_moonlitharvest_open").FromTop(30, 408);
        stage.Rect("Fireflies").FromTop(0, 380).Add<Particles>().Stream(3).Local().From(Emitter.Box(new(700, 240)))
            .Speed(6, 20).Life(3, 5).Size(18, 34).Fade(.3f, .6f).Look(EffectPictures.Glow).Colors(Tint.Hex(0xEFFF9A)).Shining();
    });
}
