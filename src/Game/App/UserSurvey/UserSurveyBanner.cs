/*
 * Shows the survey's banner while a survey is available, with the time left and a red dot until
 * the player has opened it. Redraw does all of this from UserSurveyManager's state; it runs when
 * the banner is enabled, about once a second after that, and when the survey popup closes. Build
 * makes the banner and binds its parts.
 */
namespace Orbolo.UserSurvey;

public class UserSurveyBadgeInitializer() : RedDotInitializer(UserSurveyManager.BADGE_PATH);

/// <summary>The survey's banner in the lobby.</summary>
public class UserSurveyBanner : Component
{
    [Bound] internal CustomButton button = null!;
    [Bound(Optional = true)] internal Label? remainingTimeText;
    double nextRefresh;

    protected override void OnCreate() => button.Clicked.Add(OnClick);

    protected override void OnDestroy() => button.Live()?.Clicked.Remove(OnClick);

    protected override void OnEnable() => Redraw();

    protected override void OnUpdate()
    {
        // Unscaled time keeps the countdown going when the game's own time is slowed or stopped.
        if (Time.Unscaled >= nextRefresh)
            Redraw();
    }

    public void Redraw()
    {
        nextRefresh = Time.Unscaled + 1;
        var isAvailable = UserSurveyManager.IsAvailable;
        // The dot is set before the banner may hide itself, so an expired survey leaves none
        // behind.
        BadgeWrapper.SetDot(UserSurveyManager.BADGE_PATH, isAvailable && !UserSurveyManager.IconSeen);
        if (isAvailable && remainingTimeText != null)
            remainingTimeText.Text = UserSurveyManager.GetRemainingTime(DateTimeWrapper.NowUtc);
        gameObject.SetActive(isAvailable);
    }

    void OnClick()
    {
        // MarkIconSeen changes state, so it stands last: a tap that can't open the popup leaves
        // the dot alone.
        if (UserSurveyManager.IsAvailable && !Scene.IsPopupBusy && UserSurveyManager.MarkIconSeen())
            Scene.ShowPopup(nameof(UserSurveyPopup), null, _ => this.Live()?.Redraw());
    }

    [Template(nameof(UserSurveyBanner))]
    static GameObject Build() => BannerKit.Build<UserSurveyBanner>(new(BannerShape.Tile, KeyColour.Sky, "banner_survey"), (banner, view) =>
    {
        banner.button = view.Button;
        banner.remainingTimeText = view.Caption;
        view.RedDot<UserSurveyBadgeInitializer>();
    });
}
