/*
 * Taps what can be tapped on a page of the game and judges what each tap brings up. The two
 * theories bring a player to an event's page or to one of three places and hand the page to
 * TapThingsOn, which picks one untried thing after another, scrolls it into reach, taps it and
 * compares what was drawn shortly after the tap with what is gone a few seconds later. The
 * difference is the bubble, and its faults are gathered in a list. That list and the set of things
 * already tried are shared by the whole run of a test, and the list is asserted empty only at the
 * end, so one run reports all it found.
 */
using System.Text.RegularExpressions;
using Orbolo.TidyMart;
using Orbolo.VantrelWeekly;

namespace Orbolo.Tests.Rounds;

/// <summary>
/// What a tap opens is seen whole: at its full size, on the screen, not cut by a window, not covered by what is drawn later.
/// A chest always opens something.
/// </summary>
public partial class SeenAnswerJourney : RoundEndJourney
{
    /// <summary>Until a bubble stands open, and until it has left by itself.</summary>
    const float OpenSeconds = .5f, GoneSeconds = 3;

    /// <summary>What opens a list of further chests.</summary>
    static readonly string[] lists = ["Progress", "All stages", "Pass"];

    /// <summary>What brings chests to light.</summary>
    static readonly Dictionary<string, Action> preparations = new()
    {
        [nameof(TidyMartBanner)] = static () => TidyMartManager.Instance.UserData.tutorialCompleted = true,
        [nameof(ToTheMoonBanner)] = static () =>
        {
            ToTheMoonManager.Instance.UpdateToTheMoonDataClear();
            ToTheMoonManager.Instance.isNeedToUpdate = false;
        },
        [nameof(MoonlitHarvestBanner)] = static () =>
        {
            var harvest = MoonlitHarvestManager.Instance;
            harvest.CheatSetScore(harvest.ProgressTable!.GetAccumulatedGoal(16, harvest.CurrentTier));
            harvest.ClaimAllProgressRewards();
        },
    };

    /// <summary>
    /// xUnit makes a new instance for each case, so both collections start empty. Within a case
    /// they are kept from page to page, and a thing met again on a second list isn't tapped again.
    /// </summary>
    readonly HashSet<Transform> tapped = [];
    readonly List<string> faults = [];

    /// <summary>
    /// The rows hold the names of banner classes. Named turns such a name back into its feature,
    /// and the same name is the key into preparations.
    /// </summary>
    public static TheoryData<string> Features => [.. TimedFeature.All.Select(static feature => feature.ToString())];

    [Theory, MemberData(nameof(Features))]
    public void On_the_page_of_an_event(string name)
    {
        var feature = TimedFeature.Named(name);
        Arrive(feature);
        Open(feature);
        Join();
        Dismiss();
        // Runs between the two openings, once the player has joined, so that the page opened next
        // shows the changed state. An event without an entry goes on as it is.
        preparations.GetValueOrDefault(name)?.Invoke();
        Open(feature);
        Join();
        TapThingsOn(Scene.CurrentPopup!);
        // Things leaves these buttons out, since tapping them would lead away from the page. Each
        // list is opened here and walked by itself.
        foreach (var list in Active<Button>().FindAll(static button => lists.Contains(button.gameObject.Name)))
        {
            Tap(list);
            Settle();
            TapThingsOn(Scene.CurrentPopup!);
        }
        Assert.True(faults.Count == 0, string.Join(Environment.NewLine, faults));
    }

    [Theory]
    [InlineData("a holiday bundle")]
    [InlineData("the map")]
    [InlineData("the podium of the derby")]
    public void On(string place)
    {
        Begin(new() { Level = 119, Date = "2027-03-10 12:00" });
        if (place == "the map")
            TapThingsOn(Find<ChestLevelButton>());
        else if (place == "a holiday bundle")
        {
            Tap<BundleButton>();
            TapThingsOn(WaitFor<BundlePopup>());
        }
        else
        {
            Await(WeeklyDerbyManager.Instance.JoinAsync());
            Tap(Find<LevelSceneMenu>().Leaderboard);
            See("resets every Monday");
            Seconds(1);
            var podium = Find<WeeklyDerbyLeaderboardRankerItemHolder>();
            TapThingsOn(podium);
            var second = podium.items[1];
            foreach (var part in (Component[])[second.profileCard, second.userName, second.scoreText])
            {
                // Each of the three parts must bring up the same bubble. The wait afterwards lets
                // it leave, or the next See could be satisfied by the bubble of the part before.
                TapAt(PlaceOf(part.transform));
                See("View Profile");
                Seconds(GoneSeconds);
            }
        }
        // Without this the case would pass when no tappable thing was found at all.
        Assert.NotEmpty(tapped);
        Assert.True(faults.Count == 0, string.Join(Environment.NewLine, faults));
    }

    /// <summary>Each thing twice, and then the one before it.</summary>
    void TapThingsOn(Component page)
    {
        Transform? former = null;
        // HashSet.Add answers true only for a new entry, so this both finds the next untried thing
        // and marks it. The things are looked up anew on each pass because a tap may change the
        // page, and the loop ends when nothing new turns up.
        while (page.IsAlive() && Things(page).FirstOrDefault(tapped.Add) is { } thing)
        {
            if (!ComesIntoReach(thing))
            {
                // Something out of reach is passed over without a fault, except a chest that is
                // covered.
                if (ShowsChest(thing) && Hindrance(thing) is { } reason && reason.Contains("covered"))
                    faults.Add($"{thing.GetFullPath()} {reason}");
                continue;
            }
            var looks = TapInTurn(page, thing, thing, former);
            Seconds(GoneSeconds);
            // The tap led to another popup, which is no bubble to be judged. The page is brought
            // back to the front before the next thing.
            if (!IsInFront(page))
            {
                ComeBackTo(page);
                continue;
            }
            // IsGone is asked after the long wait, so a part counts here if it was drawn after the
            // first tap and has since left. Only a thing that opened something becomes the former
            // one: if A opened a bubble, B's turn taps B, B and A.
            if (looks[0].Exists(static part => part.IsGone))
                former = thing;
            else if (ShowsChest(thing))
                faults.Add($"{thing.GetFullPath()} opens nothing");
            // Of the parts that have left, the largest stands for the bubble, and it is judged
            // against the look in which it was seen.
            foreach (var look in looks)
                if (look.Where(static part => part.IsGone).MaxBy(static part => part.Size) is { } opened && opened.Fault(look) is { } fault)
                    faults.Add($"{opened} {fault}");
        }
    }

    /// <summary>Answers with what is to be seen after each tap.</summary>
    List<List<DrawnPart>> TapInTurn(Component page, params Transform?[] things)
    {
        List<List<DrawnPart>> looks = [];
        foreach (var thing in things)
        {
            // Asked before each tap, as the one before may have removed the thing or opened
            // another popup. The former thing is null until one has opened something, so there may
            // be fewer looks than things.
            if (!thing.IsAlive() || !IsInFront(page) || !IsInReach(thing))
                continue;
            TapAt(PlaceOf(thing));
            Seconds(OpenSeconds);
            Picture($"{thing.Name}-{Time.Frame}");
            looks.Add(DrawnPart.All(Active<CanvasGraphic>()));
        }
        return looks;
    }

    void ComeBackTo(Component page)
    {
        while (!IsInFront(page))
        {
            Leave();
            Settle();
        }
    }

    /// <summary>
    /// With no popup open the page itself counts as in front, which lets places outside a popup,
    /// such as the map, be walked too.
    /// </summary>
    static bool IsInFront(Component page) => (Scene.CurrentPopup.Live() ?? page) == page;

    /// <summary>What takes a tap and is no button. Of many alike the first two and the last; first what lies on others.</summary>
    static IEnumerable<Transform> Things(Component page) => page.AllInChildren<Component>()
        .Where(static part => part is (IPointerClick or IPointerDown) and not IDrag && part.IsActiveAndEnabled)
        .Where(static part => part.Get<CustomButton>().Live() is null or CustomButtonNoTransition && part.Get<ToggleGroupButton>() == null)
        .Select(static part => part.transform)
        .Where(static thing => !lists.Contains(thing.Name))
        .OrderByDescending(static thing => thing.TraverseParents().Count())
        .GroupBy(static thing => string.Join(' ', thing.AllInChildren<Image>().Select(static image => image.Sprite?.Name).Prepend(thing.GetFullPath())))
        .SelectMany(static alike => alike.Take(2).Append(alike.Last()))
        .Distinct();

    /// <summary>Where it is tapped.</summary>
    static bool ShowsChest(Transform thing) => thing.AllInChildren<Image>()
        .Exists(image => Chest().IsMatch(image.Sprite?.Name ?? "") && CanvasPoint.Contains(image.Rect, PlaceOf(thing)));

    /// <summary>Lists are scrolled until it is in sight.</summary>
    bool ComesIntoReach(Transform thing) => Comes(() =>
    {
        if (IsInReach(thing))
            return true;
        if (thing.GetInParents<ScrollView>().Live() is { } list)
        {
            // The wheel turns one step a try, by the sign of the way from the middle of the list
            // to the thing: 300 below gives -1. The pointer is moved there first so that the list
            // gets the wheel.
            var middle = PlaceOf(list.Window);
            var way = PlaceOf(thing) - middle;
            InputQueue.Move(middle);
            InputQueue.Wheel(list.Vertical ? new(0, MathF.Sign(way.Y)) : new(MathF.Sign(way.X), 0));
        }
        return false;
    }, seconds: 1.5f);

    /// <summary>
    /// The foremost hit must belong to the thing, or the tap would go to whatever lies over it.
    /// </summary>
    static bool IsInReach(Transform thing)
    {
        List<CanvasGraphic> hits = [];
        EventSystem.FindHits(PlaceOf(thing), hits);
        return Hindrance(thing) is null && hits is [var front, ..] && front.transform.IsInside(thing);
    }

    [GeneratedRegex("chest|gift|treasure|wipeup_box", RegexOptions.IgnoreCase)]
    private static partial Regex Chest();
}
