/*
 * Builds the clear popup and the first-try badge in code. Build lays out the frame and fills the
 * handler's bound fields, so OnWillEnter finds each of them ready. The reward well and the praise
 * icon share one place, and the handler shows one or the other. The badge is a template of its
 * own, which the handler creates under firstTryBadgeRoot during the entrance.
 */
namespace Orbolo;

partial class ClearPopupHandler
{
    [Bound] internal Transform streakBannerRoot = null!;

    [Template(PopupName)]
    static GameObject Build() => PopupFrame.Build<ClearPopupHandler>("", new(600, 620), (popup, body) =>
    {
        var panel = body.Parent!.At(0, -110);
        var root = panel.Parent!;
        BackLight(root);
        // BackLight has just put the light at index 0, so index 1 places the confetti right after
        // it and before the panel.
        root.ConfettiShower().SiblingIndex = 1;
        body.FollowDifficulty();
        popup.levelNumber = body.FrameTitle();
        popup.starHandler = ClearStarHandler.Build(panel).At(0, 134, ChildAlign.UpperCentre);
        // First among the panel's children, the stars are drawn behind the rest of the panel where
        // they overlap.
        popup.starHandler.transform.SetAsFirstSibling();

        popup.best = body.Label("Level clear!", new(40, Tint.Hex(0x23823C)), 340).At(0, 204);
        body.Label("Score", TextLook.Label, 300).At(0, 154);
        popup.score = body.Label("", new(60, Pal.Ink), 300).At(0, 104);
        popup.firstTryBadgeRoot = body.Rect("Badge place", 0, 0).At(222, 136).Scaled(.66f);

        var well = body.Well(520, 150).At(0, -30);
        // The whole well is the group, so switching it off hides the label, gauge, chest and
        // tooltip place together.
        popup.rewardTweenGroup = well.gameObject;
        well.Label("Next reward", new(26, Pal.InkSoft), 340).Aligned(TextAlign.Left).At(-58, 36);
        var gauge = well.Gauge(350, Tone.Yellow, 44).At(-58, -20);
        popup.progress = gauge.fillImage;
        popup.progressText = gauge.gaugeText!;
        // This sprite is a start value; SetEpisodeReward asks for the one that belongs to the
        // milestone.
        popup.rewardBoxImg = well.Icon("icon_chest_levelclear", 122).At(186, 2).Named("Chest");
        popup.rewardBoxImg.AsButton().OnClick(popup.ToggleRewardToolTip);
        popup.rewardBubbleRoot = well.Rect("Tooltip place", 0, 0).At(186, 56);
        // Starts switched off, at the same spot as the well, until HideProgress swaps the two.
        popup.praise = body.Icon("icon_trophy", 150).At(0, -30).Off().gameObject;

        popup.btnNext = body.MainButton("Next").At(0, -200).OnClick(popup.OnClickNext);
        popup.btnNext.transform.SetAsFirstSibling();
        popup.weeklyDerbyRoot = body.Rect("Derby place", 600, 0).At(0, -110, ChildAlign.LowerCentre);
        // A place of size 0 that serves as the anchor for the streak banner, created when the
        // popup is entered.
        popup.streakBannerRoot = panel.Rect("Streak place", 0, 0).At(20, 290, ChildAlign.UpperLeft);
    }, hasClose: false);

    /// <summary>Aqua beams from behind the stars. The board below them lies in the dark, so that they keep their colour.</summary>
    static void BackLight(Component root)
    {
        var light = root.Rect("Light", 0, 0).At(0, 320);
        light.transform.SetAsFirstSibling();
        light.Add<CanvasGroup>();
        light.Add<FadeOnActivate>();
        light.Halo(2600, Pal.LagoonDark with { A = .95f });
        light.Halo(1500, Tint.Hex(0x22C4C4, .8f));
        light.Rays(1700, Tint.Hex(0xA6FFF2, .42f));
    }

    /// <summary>The rosette for a level cleared at the first try. It stamps itself on.</summary>
    [Template("FirstTryBadge")]
    static GameObject BuildBadge()
    {
        var badge = GameObject.Rect("FirstTryBadge").rect;
        // The name must match the clip's Part below, which finds the rosette by it.
        var rosette = FirstTryRosette(badge).Named("Rosette");
        rosette.Add<CanvasGroup>();
        badge.Rect("Sparks").Add<Particles>().Sparks(150, 16).Delay(.2f);
        // The rosette shrinks from 2.6 to .92 in .2 seconds, just when the sparks start, then
        // settles at 1 by .36. The handler waits .4 seconds after creating the badge, which covers
        // the whole stamp.
        badge.Add<Animator>().State("stamp", new Clip(.36f).Part("Rosette")
            .Scale((0, 2.6f), (.2f, .92f, Ease.InQuad), (.36f, 1)).Alpha((0, 0), (.12f, 1)).Angle((0, -30), (.2f, -10)));
        return badge.gameObject;
    }

    internal static Image FirstTryRosette(Component parent)
    {
        var rosette = parent.Picture("first_try_badge");
        rosette.Label("1st", new(52, Pal.White, Outline: Tone.Blue), 108).At(0, 36);
        rosette.Label("try", new(26, Tint.Hex(0xFFF3B8)), 84).At(0, -4);
        return rosette;
    }
}
