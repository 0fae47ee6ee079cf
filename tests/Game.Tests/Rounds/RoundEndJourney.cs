/*
 * Carries a player into a timed feature, past the end of its round and over everything he can
 * still press. StayPast is the whole journey: Arrive, Open and perhaps Join, then PassTo,
 * PressEverythingOn and several returns, with the wallet compared along the way. Purchases are
 * noted in bought while buttons are pressed and checked at the end. Derived classes supply the
 * tests and choose the moment that StayPast passes; some use the single steps for journeys of
 * their own.
 */
using System.Globalization;
using Orbolo.Device.Purchasing;
using Orbolo.Merge;
using ZelqPlatform.VantrelRush.Template;

namespace Orbolo.Tests.Rounds;

/// <summary>A player leaves a page open until its round is over, and then presses everything on it.</summary>
public abstract class RoundEndJourney : TeamPlayerJourney
{
    /// <summary>
    /// Arrive recognises features by these levels: the first begins in a team, the second keeps its
    /// popups.
    /// </summary>
    const int TeamLevel = 31, LeagueLevel = 1001;

    /// <summary>Buttons that only explain.</summary>
    static readonly string[] aside = ["Close", "Info"];

    /// <summary>Buttons that begin something.</summary>
    static readonly string[] offers = ["Play", "Play!", "Start", "Join"];

    /// <summary>
    /// Holds how many of an item the player owned right after buying it, not how many he bought.
    /// </summary>
    readonly Dictionary<string, int> bought = [];

    public static TheoryData<string, bool> Rows => [..
        from feature in TimedFeature.All
        from hasJoined in (bool[])[false, true]
        select (feature.ToString(), hasJoined)];

    static int Purchases => StandInShop.StandIn.CallsOf(nameof(StoreController.InitiatePurchase)).Count;

    /// <summary>
    /// Builds a new dictionary at each access, so an earlier result stays as it was and can be
    /// compared. Entries with the same id are added up, and an item with none left is absent.
    /// </summary>
    protected static Dictionary<string, int> Belongings => Wallet.inventory!
        .Where(static item => item.count > 0)
        .GroupBy(static item => item.id!)
        .ToDictionary(static item => item.Key, static item => item.Sum(static one => one.count));

    /// <param name="hasJoined">False leaves it at the first page that the banner opens.</param>
    internal void StayPast(string end, TimedFeature feature, bool hasJoined)
    {
        Arrive(feature);
        Open(feature);
        if (hasJoined)
            Join();
        // Taken before anything is earned, so that the check near the end sees the reward whether
        // it comes at once or after the round.
        var before = Belongings;
        if (hasJoined && feature.Earn is { } earn)
        {
            Dismiss();
            earn();
            Open(feature);
        }
        PassTo(end);
        Settle();
        if (Scene.CurrentPopup.Live() is { } page)
            PressEverythingOn(page);
        Dismiss();
        // When the page is left open until the next round, having begun is no mistake, so this is
        // checked only for an end that differs from Next.
        if (!hasJoined && end != feature.Next)
            Assert.False(feature.IsPlaying?.Invoke() == true, $"{feature} has begun after its end");

        ComeBackOften(before: () => Visit(feature));
        // By now all that was owed should have been paid. One more restart must neither add to it
        // nor take from it.
        var owned = Belongings;
        Restart();
        Dismiss();
        Assert.Equal(owned, Belongings);
        if (hasJoined && feature.Earn is not null)
            Assert.Contains(owned, item => item.Value > before.GetValueOrDefault(item.Key));
        // A round of the merge game sells its pass for what is left of it, until the player gives that up.
        bought.Remove(MergeConfig.PassItemId);
        CheckPurchases();
    }

    /// <summary>And ten minutes further.</summary>
    protected void PassTo(string end) =>
        Pass(minutes: (DateTime.Parse(end, CultureInfo.InvariantCulture).AddMinutes(10) - Clock.UtcNow).TotalMinutes);

    /// <summary>Some of what an ended round owes is offered on the third visit of a day.</summary>
    protected void ComeBackOften(Action? before = null)
    {
        const int Visits = 3;
        for (var visit = 0; visit < Visits; visit++)
        {
            before?.Invoke();
            Restart();
            Dismiss();
        }
    }

    protected void CheckPurchases()
    {
        var owned = Belongings;
        Assert.All(bought, item => Assert.True(owned.GetValueOrDefault(item.Key) >= item.Value, $"{item.Key} was bought and is gone"));
    }

    private protected void Arrive(TimedFeature feature)
    {
        // A team player is ready after BeginInTeam; the popups, the name and the season pass below
        // are handled for the others only.
        if (feature.Level == TeamLevel)
        {
            BeginInTeam(feature.Date);
            return;
        }
        Begin(new() { Level = feature.Level, Coins = 3000, Date = feature.Date, KeepsPopups = feature.Level == LeagueLevel });
        // Stops early at the popup that asks for a name, since TakeName has to answer it.
        // Otherwise it goes on until there is no popup and the lobby is at rest.
        DismissUntil(
            static () => Scene.CurrentPopup.Live() is InputNamePopup || Scene.CurrentPopup == null && !IsLobbyBusy, "popups keep coming");
        TakeName();
        Dismiss();
        // The pass gives everybody a few coins, which could hide what another feature owes.
        SeasonPassManager.Instance.UserData.SetFreeReward(0, received: true);
        SeasonPassManager.Instance.UserData.Save(dataSync: false);
    }

    /// <summary>
    /// Compares exact types, so a class derived from the banner's isn't found. Null means that the
    /// lobby doesn't show it.
    /// </summary>
    private protected static Component? BannerOf(TimedFeature feature) =>
        Active<Component>().Find(part => part.GetType() == feature.Banner);

    private protected void Open(TimedFeature feature)
    {
        // No popup may be open when this is called, or the second wait would be satisfied by the
        // old one.
        WaitUntil(() => BannerOf(feature) != null, $"{feature} isn't in the lobby", seconds: 10);
        Tap(BannerOf(feature)!);
        WaitUntil(static () => Scene.CurrentPopup != null, $"{feature} opens nothing", seconds: 10);
        Settle();
    }

    /// <summary>A banner that is still there leads somewhere.</summary>
    void Visit(TimedFeature feature)
    {
        if (BannerOf(feature) != null)
            Open(feature);
        Dismiss();
    }

    /// <summary>Goes on from the invitation to the page itself.</summary>
    protected void Join()
    {
        const int MostSteps = 8;
        // Presses the first free button of each popup on the way, or leaves the popup if it has
        // none. The limit ends the loop quietly; the page reached isn't checked here.
        for (var step = 0; step < MostSteps && Scene.CurrentPopup.Live() is { } popup && IsOnTheWay(popup); step++)
        {
            if (Buttons(popup).FirstOrDefault() is { } button)
                TapAt(PlaceOf(button.transform));
            else
                Leave();
            TakeName();
            Settle();
        }
    }

    /// <summary>
    /// Goes by parts of the type's name, so renaming a popup can change where Join stops.
    /// </summary>
    static bool IsOnTheWay(BasePopupHandler popup) => popup is SeasonalRushPopup
        || popup.GetType().Name is { } name && (name.Contains("Start") || name.Contains("Tutorial") || name.Contains("Enter"));

    /// <param name="page">A popup, or a tab of the lobby.</param>
    protected void PressEverythingOn(Component page, HashSet<string>? pressed = null)
    {
        // The set is shared with the popups opened from here, so a path is pressed once in the
        // whole walk and popups that open each other can't go on forever.
        pressed ??= [];
        CheckOffers(page);
        // Buttons are looked up again after each press, as the page may have changed.
        // FirstOrDefault stops at the first path that Add accepts, so the later ones aren't marked
        // yet. With no popup open, page is a tab of the lobby and still counts as the front.
        while (page.IsAlive() && (Scene.CurrentPopup.Live() ?? page) == page
            && Buttons(page).FirstOrDefault(button => pressed.Add(button.transform.GetFullPath() ?? "")) is { } next)
        {
            // The path and the state are read before the tap, which may remove the button.
            var name = next.transform.GetFullPath();
            var before = Look();
            var (orders, owned) = (Purchases, Belongings);
            TapAt(PlaceOf(next.transform));
            WaitUntil(() => Look() != before, $"{name} does nothing", seconds: 5);
            Assert.False(Sees("Connect to the internet"), $"{name} blames the connection");
            TakeName();
            Settle();
            if (Purchases > orders)
                NotePurchase(name, owned);
            // Whatever has opened is pressed through and left until page is in front again. The
            // level entry is only left, so that no level begins.
            while (page.IsAlive() && Scene.CurrentPopup.Live() is { } other && other != page)
            {
                if (other is not LevelEntryPopup)
                    PressEverythingOn(other, pressed);
                if (other.IsAlive() && Scene.CurrentPopup == other)
                    Leave();
                Settle();
            }
        }
    }

    /// <summary>What says that it is over offers nothing to begin.</summary>
    static void CheckOffers(Component page)
    {
        // Only labels count that are visible and have nothing in their way, so a "Play" hidden
        // behind something is no offer.
        var texts = page.AllInChildren<Label>().FindAll(IsVisible);
        if (texts.Exists(static text => text.Text is "Finished" or "Finished!"))
            Assert.Empty(texts
                .Where(static text => offers.Contains(text.Text) && Hindrance(text.transform) is null)
                .Select(static text => text.transform.GetFullPath()));
    }

    void NotePurchase(string? name, Dictionary<string, int> before)
    {
        // Compares with what was owned just before the tap. An item that was absent counts as
        // zero.
        var gained = Belongings.Where(item => item.Value > before.GetValueOrDefault(item.Key)).ToList();
        Assert.True(gained.Count > 0, $"{name} took money for nothing");
        // Coins can be spent again later, so only other items are held to their number.
        foreach (var (item, count) in gained.Where(static item => item.Key != Common.ITEM_COIN))
            bought[item] = count;
    }

    /// <summary>
    /// Leaves out buttons that close or explain, and those that a tap wouldn't reach because
    /// something hinders it.
    /// </summary>
    static IEnumerable<Button> Buttons(Component page) => page.AllInChildren<Button>()
        .Where(static button => !aside.Contains(button.gameObject.Name) && button.Get<PopupCloseButton>() == null)
        .Where(static button => Hindrance(button.transform) is null);

    /// <summary>What a player would notice.</summary>
    static string Look() => string.Join('|',
    [
        $"{Purchases} {Wallet.GetItemCount(Common.ITEM_COIN)} {IsLocked}",
        .. PopupUtility.GetPopupStack().Select(static popup => popup.GetName()),
        .. Active<Label>().Where(IsVisible).Select(static label => label.Text),
    ]);
}
