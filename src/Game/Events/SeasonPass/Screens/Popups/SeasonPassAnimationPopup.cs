/*
 * Shows one of two scenes, chosen by the trigger hash passed as the popup's parameter, then closes
 * itself when the clip has run out. OnWillEnter switches on the matching scene, fires the animator
 * trigger of the same hash and starts the timer. Build lays out both scenes switched off and gives
 * both triggers the same clip.
 */
namespace Orbolo;

/// <summary>A short show when a tier opens or the pass was bought. Its parameter says which; it closes itself.</summary>
public class SeasonPassAnimationPopup : BasePopupHandler
{
    public static readonly int Premium = Animator.Hash("premium"), ON = Animator.Hash("on");

    /// <summary>
    /// Length of the clip and of the wait before closing, so the popup goes just as the scale gets
    /// back to 0.
    /// </summary>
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
        // PopupSoundEnter depends on this value too; a parameter that is null or not an int falls
        // back to the tier show.
        stateName = param as int? ?? ON;
        base.OnWillEnter(param);
        premiumShow.SetActive(stateName == Premium);
        tierShow.SetActive(stateName != Premium);
        animator.SetTrigger(stateName);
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

        static Clip Pop() => new Clip(Seconds).Scale((0, 0), (.25f, 1.15f), (.4f, 1), (1.35f, 1), (Seconds, 0));

        static GameObject Scene(Component show, string picture, string text)
        {
            var part = show.Rect("Scene").At(0, 60);
            part.Hero(picture, 300, KeyColour.Honey.Light);
            part.Words(text, 52, KeyColour.Grape).At(0, -240);
            return part.Off().gameObject;
        }
    });
}
