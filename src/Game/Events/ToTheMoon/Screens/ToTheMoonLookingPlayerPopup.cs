/*
 * Shows rivals popping up on a cloud while a counter runs from 2 to the full field, then hands
 * over to the event's page. Entering fills the pictures and starts the timed show under a screen
 * lock. A tap afterwards opens the page over this popup, waits for its answer and closes this
 * popup with it. The template's clips and the timed show run side by side, so their times have to
 * be changed together.
 */
namespace Orbolo;

/// <summary>The field of a new run gathers. It leads on to the event's page, and closes with that page's answer.</summary>
public class ToTheMoonLookingPlayerPopup : BasePopupHandler
{
    [Bound] internal Label playerText = null!;
    [Bound] internal GameObject playerTextEffect = null!;
    [Bound] internal ProfileCard playerProfile = null!;
    [Bound] internal ProfileCard[] opponentsProfiles = null!;

    /// <summary>
    /// Set by the first tap and not cleared again, so that further taps can't open the page twice.
    /// </summary>
    bool isLeadingOn;

    public override bool UseBlocker => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        playerProfile.SetMyData();
        // The opponents have to exist before their profiles are handed to the pictures.
        ToTheMoonManager.Instance.EnsureOpponents();
        ToTheMoonManager.Instance.SetOpponentsProfiles(opponentsProfiles);
        LookingPlayerAnim().Forget();
        return ZelqResult.Success;
    }

    public override void OnClickClose()
    {
        if (!isLeadingOn)
            CloseAsync().Forget();
    }

    [Template(nameof(ToTheMoonLookingPlayerPopup))]
    static GameObject Build() => EventFrame.Page<ToTheMoonLookingPlayerPopup>(ToTheMoonLook.Look, (popup, page) =>
    {
        page.TakeClose().Off();
        page.Foreground("moon_bank");
        page.Stage.Picture("moon_face").FromTop(-170, 330).Bobbing();
        var cloud = page.Body.Rect("Field").At(0, -90);
        cloud.Picture("moon_cloud").Scaled(1.8f).At(0, -50);

        // Two arcs fill from behind, then the player stands before them.
        var arrivals = new Clip(3.4f);
        // Seats 0 to 10 form the outer arc and 11 to 17 the inner one. Dividing by 10 and by 6
        // puts the first and last seat of each arc at the ends of a half circle.
        popup.opponentsProfiles = [.. Enumerable.Range(0, 18).Select(i =>
        {
            var isOuter = i < 11;
            var (sin, cos) = MathF.SinCos(MathF.PI * (isOuter ? i / 10f : (i - 11) / 6f));
            var seat = cloud.Rect($"Seat {i}").At(cos * (isOuter ? 262 : 156), sin * (isOuter ? 224 : 130));
            // As 7 and 18 share no divisor, each seat gets its own step from 0 to 17, in scattered
            // order: seat 1 arrives at 1.55 s, seat 2 at 2.6 s and seat 3 at .95 s. The last comes
            // at 3.05 s and is full size at 3.3 s, within the clip of 3.4 s.
            var arrival = .5f + i * 7 % 18 * .15f;
            arrivals.Part(seat.Name).Scale((0, 0), (arrival, 0), (arrival + .25f, 1, Ease.OutBack));
            return seat.PlayerPicture(88);
        })];
        cloud.Add<Animator>().State("gather", arrivals);
        popup.playerProfile = cloud.PlayerPicture(140).At(0, 6);

        page.Body.Words("Finding players...", 38, KeyColour.Grape).At(0, -300);
        popup.playerText = page.Body.Words("", 72, KeyColour.Grape).At(0, -380);
        popup.playerTextEffect = popup.playerText.Rect("Sparks").Off().Add<Particles>().Sparks(160, 22).gameObject;
        var tap = page.Head.TapAnywhere("Tap to continue", KeyColour.Grape).OnClick(popup.OnClickClose);
        tap.Add<CanvasGroup>();
        // The words fade in from 3.6 s to 3.9 s, around the end of the 3.8 s for which
        // LookingPlayerAnim holds its lock.
        tap.Add<Animator>().State("appear", new Clip(3.9f).Alpha((0, 0), (3.6f, 0), (3.9f, 1)));
    });

    [NonTryCatchable]
    async Task LookingPlayerAnim()
    {
        using var locked = new ScreenMultiLock();
        ShowCount(2);
        await Wait.Seconds(1.4f, Alive);
        // The count starts at 1.4 s and ends at 3.4 s. The sparks come at 3.3 s, as it nears the
        // full field.
        _ = Tween.Count(2, ToTheMoonManager.MaxPlayer, 2, ShowCount).Ease(Ease.InCubic).LinkTo(this);
        await Wait.Seconds(.5f, Alive);
        SoundWrapper.Play("tothemoon_load");
        // An even number of yoyo loops brings the text back to its own size.
        _ = Tween.Scale(playerText, 1.1f, .2f).Loops(8, LoopMode.Yoyo);
        await Wait.Seconds(1.4f, Alive);
        playerTextEffect.SetActive(true);
        await Wait.Seconds(.5f, Alive);
    }

    void ShowCount(int players) => playerText.Text = ToTheMoonLook.PlayersText(players);

    [SkipExecTimeCheck]
    async Task CloseAsync()
    {
        isLeadingOn = true;
        // The page covers it by then, and mustn't show it again as it leaves.
        _ = Tween.Call(.6f, Disappear).LinkTo(this);
        var answer = await ToTheMoonManager.Instance.ShowToTheMoonPopupAsync();
        // An answer that is no bool, such as null, becomes null here.
        Scene.CloseByNamePopup(nameof(ToTheMoonLookingPlayerPopup), answer as bool?);
    }
}
