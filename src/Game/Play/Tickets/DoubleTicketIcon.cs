/*
 * Draws the ticket icon in several places, each with its own look and behaviour. Refresh reads the
 * ticket count, asks GetVisualState for the look that fits the placement, and applies it or hides
 * the icon. In the ready and fail popups a tap opens the tutorial, or the buy popup if there are
 * no tickets, and a purchase leads back to Refresh. Other popups build the icon as decoration
 * through Build.
 */
namespace Orbolo;

/// <summary>The player's double tickets. Before a level a tap explains them or, without any, offers them.</summary>
public class DoubleTicketIcon : Component
{
    public enum IconPlacement { ReadyPopup = 0, FailPopup = 1, LevelScenePlayButton = 2, TutorialPopup = 3, BuyPopup = 4, Etc = 5 }

    /// <summary>What is null stays as it is.</summary>
    public readonly record struct VisualState(bool Plus, bool Count, bool Extras, bool? Shines, bool? Moves);

    internal IconPlacement placementType = IconPlacement.Etc;
    [Bound(Optional = true)] internal Label? countText;
    [Bound] internal GameObject plusBtn = null!, curCountObject = null!;
    [Bound] internal Component shineEffect = null!, transformAnimator = null!;
    [Bound] internal GameObject[] objsWhenActive = [];

    bool IsBeforeLevel => placementType is IconPlacement.ReadyPopup or IconPlacement.FailPopup;

    /// <summary>
    /// The count may have changed while the icon was off, so it is read again each time the icon
    /// comes on.
    /// </summary>
    protected override void OnEnable() => Refresh();

    public void SetPlacement(IconPlacement placement)
    {
        placementType = placement;
        Refresh();
    }

    public void Refresh()
    {
        var count = DoubleTicketBuffManager.Instance.TicketCount;
        // Below the unlock level the icon is hidden in every placement, even if the player has
        // tickets.
        if (PlayerInfo.HighestClearedLevelNumber < DoubleTicketPopupPolicy.UnlockLevel || GetVisualState(count > 0) is not { } state)
        {
            gameObject.SetActive(false);
            return;
        }
        gameObject.SetActive(true);
        plusBtn.SetActive(state.Plus);
        curCountObject.SetActive(state.Count);
        shineEffect.Enabled = state.Shines ?? shineEffect.Enabled;
        transformAnimator.Enabled = state.Moves ?? transformAnimator.Enabled;
        if (countText != null)
            countText.Text = $"{count}";
        foreach (var extra in objsWhenActive)
            extra.SetActive(state.Extras);
    }

    /// <returns>Null hides the icon.</returns>
    public VisualState? GetVisualState(bool has) => placementType switch
    {
        _ when IsBeforeLevel => new(!has, has, has, has, has),
        IconPlacement.LevelScenePlayButton => has ? new(Plus: false, Count: false, Extras: true, null, null) : null,
        _ => new(Plus: false, placementType == IconPlacement.TutorialPopup, Extras: true, Shines: true,
            placementType != IconPlacement.BuyPopup),
    };

    public void OnClickBtn()
    {
        if (!IsBeforeLevel)
            return;
        SoundWrapper.Play("common_button");
        if (DoubleTicketBuffManager.Instance.HasTicket)
            ShowTutorialPopup();
        else
            ShowAsyncBuyDoubleTicketPopup().Forget();
    }

    public ZelqResult ShowTutorialPopup() => Scene.ShowPopup(nameof(DoubleTicketTutorialPopup));

    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowAsyncBuyDoubleTicketPopup()
    {
        // The placement goes along so that the popup can log where the trade began. The icon may
        // be destroyed during the wait, hence the check before Refresh.
        if (await Scene.ShowAsync(BuyDoubleTicketPopupHandler.PopupName, placementType) is true && this != null)
            Refresh();
        return ZelqResult.Success;
    }

    public static DoubleTicketIcon Build(Component parent, IconPlacement placement, float size = 84)
    {
        var icon = parent.Rect("Double ticket", size, size).Add<DoubleTicketIcon>();
        icon.placementType = placement;
        var ticket = icon.Icon("double_ticket", size);
        ticket.Label("x2", new(size * .33f, Pal.White, Outline: Tone.Red), size).transform.LocalAngle = 12;
        icon.shineEffect = ticket.Twinkles(size, size * .6f, perSecond: 2);
        icon.transformAnimator = ticket.With<UITransformAnimator>(pulse =>
            (pulse.loop, pulse.playOnEnable, pulse.duration, pulse.scaleCurve) = (true, true, 1.4f, new((0, 1), (.7f, 1.1f), (1.4f, 1))));
        icon.countText = icon.CountBadge(tone: Tone.Blue);
        // The label sits inside a badge, so the parent is what gets placed and switched; otherwise
        // an empty badge would stay behind.
        icon.curCountObject = icon.countText.transform.Parent!.At(size * .36f, -size * .32f).gameObject;
        icon.plusBtn = icon.Icon("seal_plus", 38).At(size * .36f, -size * .32f).gameObject;
        // Other placements get no tap area, in line with OnClickBtn, which ignores them.
        if (icon.IsBeforeLevel)
            icon.TapArea("Ticket button", size + 12, size + 12).OnClick(icon.OnClickBtn);
        return icon;
    }
}
