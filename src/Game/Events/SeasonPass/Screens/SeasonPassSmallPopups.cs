/*
 * Defines four small popups of the pass: the notice that a season is over, a pointer at a button,
 * the help, and the short show for a new tier or a purchase. They do not call each other; each has
 * a Build registered under its own type name. Those that take a parameter check it in OnWillEnter:
 * the notice and the pointer refuse a wrong type, while the show falls back to its tier scene.
 */
namespace Orbolo;

/// <summary>Says that a season is over.</summary>
public class SeasonPassInfoPopup : BasePopupHandler
{
    [Bound] internal Label description = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // The sender must pass exactly this tuple type, of which only the number is used: (false,
        // "", 12) gives "Season 12 is over!".
        if (param is not ValueTuple<bool, string, int>(_, _, var season))
            return this.RefuseParam();
        description.Write("Season {0} is over! New season will start soon!", season);
        return ZelqResult.Success;
    }

    [Template(nameof(SeasonPassInfoPopup))]
    static GameObject Build() => EventFrame.Start<SeasonPassInfoPopup>(SeasonPassLook.Look, "", (popup, start) =>
    {
        popup.description = start.Message;
        // Relies on the window having a "Scene" with an Image; the ! marks check nothing at run
        // time.
        SeasonPassLook.Theme(start.Window.FindDeep("Scene")!.Get<Image>()!, title: null, isOfSeasonBefore: true);
        start.Button.OnClick(popup.OnClickClose);
    }, button: "OK");
}

/// <summary>Points at one button of the screen below.</summary>
public class SeasonPassPlayTutorialPopup : PlayTutorialPopup
{
    /// <summary>
    /// Hides the base class's Param, so the type test in OnWillEnter matches only this one.
    /// </summary>
    public new class Param : PlayTutorialPopup.Param
    {
        public bool tutorialIndicatorFlipX;
    }

    public override string CloseName => nameof(SeasonPassPlayTutorialPopup);

    public override ZelqResult OnWillEnter(object? param)
    {
        if (param is not Param pointing)
            return this.RefuseParam();
        var result = base.OnWillEnter(param);
        // The base call comes first and its result is returned, whether or not the hand is
        // mirrored.
        if (pointing.tutorialIndicatorFlipX)
            pointing.btn.Live()?.SetHandScale(-1);
        return result;
    }

    [Template(nameof(SeasonPassPlayTutorialPopup))]
    static GameObject Build() => TutorialTemplates.Pointing<SeasonPassPlayTutorialPopup>();
}

/// <summary>How the pass works.</summary>
public class SeasonPassTutorialPopup : SimpleTutorialPopup
{
    public override bool UseBlocker => false;

    [Template(nameof(SeasonPassTutorialPopup))]
    static GameObject Build() => EventFrame.Help<SeasonPassTutorialPopup>(SeasonPassLook.Look,
    [
        new("pass_key", "Clear levels and collect keys for more rewards!"),
        new("obj_rewardbox_free_s", "Reach new tiers and claim their rewards!"),
        new("obj_rewardbox_purple_s", "Activate the Premium Pass for more and better rewards!"),
    ]);
}

/// <summary>A short show when a tier opens or the pass was bought. Its parameter says which; it closes itself.</summary>
public class SeasonPassAnimationPopup : BasePopupHandler
{
    /// <summary>
    /// Serve both as the popup's parameter and as animator triggers, so the names must match those
    /// given to TriggerState in Build.
    /// </summary>
    public static readonly int Premium = Animator.Hash("premium"), ON = Animator.Hash("on");

    const float Seconds = 1.575f;

    [Bound] internal Animator animator = null!;
    [Bound] internal GameObject premiumShow = null!, tierShow = null!;

    int stateName;

    public override bool UseBlocker => false;
    public override bool HandleEscapeKey => false;
    public override string? PopupSoundEnter => stateName == Premium ? "reward_get" : "sfx/00.common/common_unlocked";
    public override string? PopupSoundLeave => "";

    public override ZelqResult OnWillEnter(object? param)
    {
        stateName = param as int? ?? ON;
        base.OnWillEnter(param);
        premiumShow.SetActive(stateName == Premium);
        tierShow.SetActive(stateName != Premium);
        animator.SetTrigger(stateName);
        // Not awaited, so that entering ends at once while the timer runs on.
        CloseLaterAsync().Forget();
        return ZelqResult.Success;
    }

    async Task CloseLaterAsync()
    {
        await Wait.Seconds(Seconds, Alive);
        Scene.CloseByNamePopup(nameof(SeasonPassAnimationPopup));
    }

    [Template(nameof(SeasonPassAnimationPopup))]
    static GameObject Build() => PopupFrame.BuildBare<SeasonPassAnimationPopup>((popup, root) =>
    {
        root.FadingShade().IsRaycastTarget = true;
        var show = root.Rect("Show");
        popup.animator = show.Add<Animator>().TriggerState("on", Pop()).TriggerState("premium", Pop());
        popup.premiumShow = Scene(show, "pass_key", "Premium Pass activated!");
        popup.tierShow = Scene(show, "pass_open_lock", "New tier unlocked!");

        // Grows past full size to 1.15 at .25 seconds, settles at 1 by .4, holds until 1.35 and
        // shrinks to 0 in the last .225.
        static Clip Pop() => new Clip(Seconds).Scale((0, 0), (.25f, 1.15f), (.4f, 1), (1.35f, 1), (Seconds, 0));

        static GameObject Scene(Component show, string picture, string text)
        {
            var part = show.Rect("Scene").At(0, 60);
            part.Hero(picture, 300, KeyColour.Honey.Light);
            part.Words(text, 52, KeyColour.Grape).At(0, -240);
            // Both scenes start switched off, and OnWillEnter turns on the one that is wanted.
            return part.Off().gameObject;
        }
    });
}
