/*
 * Keeps the Lucky Draw tile in the lobby in step with LuckyDrawManager. Redraw is the hub: it asks
 * the manager for the season on display, loads the icon of its theme, and sets visibility, chest,
 * timer and red dot from that one answer. OnClick opens the popup and has the tile redrawn through
 * the popup's callback. The templates build the tile and the Arcade icon, and the timer helper
 * switches between a running countdown and a finished one.
 */
namespace Orbolo;

public class LuckyDrawBadgeInitializer() : RedDotInitializer(LuckyDrawManager.RootBadgePath);

/// <summary>Lucky Draw in the lobby, with the icon of the season's theme.</summary>
public class LuckyDrawBanner : CustomUIBehaviour
{
    [Bound] internal TimerHolder timer = null!;
    [Bound] internal Transform iconHolder = null!;

    /// <summary>Shown while a bonus waits.</summary>
    [Bound] internal GameObject goOpen = null!;

    GameObject? icon;

    public ZelqResult Redraw()
    {
        var manager = LuckyDrawManager.Instance;
        manager.Initialize();
        var isShown = manager.IsAvailable && manager.DisplaySeason is { } season && TryLoadIcon(season.Theme);
        // Needs isShown too, so a tile that hides also takes the bonus badge away below.
        var isClaimable = isShown && manager.HasClaimableBonusNow;
        gameObject.SetActive(isShown);
        goOpen.SetActive(isClaimable);
        if (isShown)
            timer.ShowLuckyDraw(manager.IsClaimOnly);
        return isClaimable
            ? BadgeWrapper.TryAddAndUpdate(LuckyDrawManager.BonusBadgePath)
            : BadgeWrapper.TryRemoveAndUpdate(LuckyDrawManager.BonusBadgePath);
    }

    public void OnClick()
    {
        // The banner may be gone when the callback runs, hence Live(). If the popup doesn't open,
        // the tile redraws at once.
        if (!LuckyDrawPopup.TryOpen(How.ICON_TOUCH, "levelscene_banner_click", _ => this.Live()?.Redraw()))
            Redraw();
    }

    bool TryLoadIcon(string theme)
    {
        var name = LuckyDrawConfig.BannerIconNameOf(theme);
        // The same theme keeps its icon, so a repeated Redraw builds nothing.
        if (icon.Live()?.Name == name)
            return true;

        Destroy(icon);
        icon = Templates.Get(name)?.Create(iconHolder);
        // Returning false after this hides the whole tile, so it never shows without an icon.
        if (icon == null)
            LuckyDrawManager.Instance.MarkPopupMissing(name);
        return icon != null;
    }

    [Template(nameof(LuckyDrawBanner))]
    static GameObject Build() => BannerKit.Build<LuckyDrawBanner>(new(BannerShape.Seal, KeyColour.Pink, "banner_arcade"), (banner, view) =>
    {
        view.Hero.Enabled = false;
        view.Button.OnClick(banner.OnClick);
        banner.timer = view.Timer;
        banner.iconHolder = view.Hero.transform;
        banner.goOpen = view.Body.Icon("luckydraw_chest_1", 36).At(-32, -18).Bobbing(3, 1).Off().gameObject;
        view.RedDot<LuckyDrawBadgeInitializer>();
    });

    [Template("LuckyDrawBannerIcon_Arcade")]
    static GameObject BuildArcadeIcon()
    {
        var root = GameObject.Rect("Icon").rect;
        root.Icon("banner_arcade", 66);
        return root.gameObject;
    }
}

static class LuckyDrawTimer
{
    /// <param name="isOver">It says so in place of a time.</param>
    internal static void ShowLuckyDraw(this TimerHolder timer, bool isOver)
    {
        timer.gameObject.SetActive(true);
        // Undoes the pause that a finished season leaves on the same holder.
        timer.IsTextPaused = false;
        if (!isOver)
        {
            timer.SetTimer(TimerKeys.LuckyDraw);
            return;
        }
        timer.StopTimer();
        timer.SetTimerFinished();
        timer.IsTextPaused = true;
    }
}
