/*
 * Holds the two themes' names, colours and pictures as fixed records, and builds the parts that
 * the event's screens have in common. BuildBar and Dress start from one look and register both
 * with a CollectEventThemeApplier, which swaps the pictures later. ShowProgress and ShowCompleted
 * work on a finished bar; each sets the gauge's right end before it writes to the gauge.
 */
namespace Orbolo.CollectEvent;

/// <summary>What the screens of one theme look like, and the parts that they share.</summary>
/// <param name="Prefix">Begins the names of its own pictures.</param>
sealed record CollectEventLook(CollectEventTheme Theme, EventLook Event, string Prefix, string Gauge, string TitleTemplate)
{
    const string OrangeTitle = "CollectEventTitle", SparkTitle = "CollectEventTitle_DozirAzazev";

    /// <summary>From the gauge's right end to the card's: with the reward, and without it.</summary>
    const float RewardRoom = 73, EdgeRoom = 26;

    internal static readonly CollectEventLook
        Orange = new(CollectEventTheme.FillWithOrange,
            new(CollectEventEnterPopup.TitleName, KeyColour.Orange, "collect_orange_scene", "collect_orange_hero"),
            "collect_orange", "gauge_honey", OrangeTitle),
        Spark = new(CollectEventTheme.DozirAzazev,
            new(CollectEventEnterPopup.TitleSparkName, KeyColour.Grape, "collect_spark_scene", "collect_spark_hero"),
            "collect_spark", "gauge_grape", SparkTitle);

    /// <summary>
    /// A theme other than DozirAzazev gets the Orange look. It is worked out anew at each read, so
    /// a look that a caller has stored doesn't follow a change of theme.
    /// </summary>
    internal static CollectEventLook Shown => CollectEventManager.Instance.ShownTheme == CollectEventTheme.DozirAzazev ? Spark : Orange;

    internal string Token => Prefix + "_token";

    /// <summary>The bar with the token at one end and the step's reward at the other.</summary>
    internal static (Image Bar, Image Token, MaxAnchorGauge Gauge, CollectEventGaugeReward Reward) BuildBar(
        Component parent, float width, float height)
    {
        var bar = parent.Card(width, height);
        var gauge = bar.EventGauge(width - 130, Tone.Yellow, height / 2).At(-4, 3);
        var token = bar.Icon(Orange.Token, height - 12).At(48, 3, ChildAlign.MiddleLeft).Named("Token");
        // The reward hangs on the gauge's right end as its child, so it moves along when
        // EndBeforeEdge shifts that end.
        var reward = CollectEventGaugeReward.Build(gauge).At(12, 0, ChildAlign.MiddleRight);
        var applier = bar.Add<CollectEventThemeApplier>();
        // These calls only record a name for each theme. The images change when the applier runs,
        // on being enabled or on a change of theme.
        applier.Swap(token, look => look.Token);
        applier.Swap(gauge.fillRect.Get<Image>()!, look => look.Gauge);
        return (bar, token, gauge, reward);
    }

    /// <summary>Lets a popup's scene, hero and ribbon follow the theme.</summary>
    internal static void Dress(BasePopupHandler popup, RectTransform window, Image hero, TitleHolder title)
    {
        // The popup has an applier of its own besides the one on the bar, and each listens for
        // theme changes by itself.
        var applier = popup.Add<CollectEventThemeApplier>();
        applier.Swap(window.FindDeep("Scene")!.Get<Image>()!, look => look.Event.Scene);
        applier.Swap(hero, look => look.Event.Hero);
        applier.Swap(title.Get<Image>()!, look => "ribbon_" + look.Event.Key.Name);
        applier.Swap(title.titleText, look => look.Event.Key.Letters);
    }

    internal static void ShowProgress(MaxAnchorGauge gauge, int points)
    {
        EndBeforeEdge(gauge, RewardRoom);
        gauge.UpdateGaugeImmediate(
            CollectEventManager.Instance.GetDisplayProgress(points), CollectEventManager.Instance.GetDisplayGoal(points));
    }

    /// <summary>
    /// The gauge grows into the room that the hidden reward leaves, by 73 - 26 = 47. Only the text
    /// is replaced, so the fill stays as ShowProgress left it.
    /// </summary>
    internal static void ShowCompleted(MaxAnchorGauge gauge, CollectEventGaugeReward reward)
    {
        reward.gameObject.SetActive(false);
        EndBeforeEdge(gauge, EdgeRoom);
        gauge.UpdateText(LocalizationHelper.GetString("Completed")!);
    }

    static void EndBeforeEdge(MaxAnchorGauge gauge, float room)
    {
        // The right end is measured from the card's centre. A card 568 wide has its edge at 284,
        // so the gauge ends at 211 with RewardRoom and at 258 with EdgeRoom.
        var inside = (RectTransform)gauge.transform;
        var card = (RectTransform)inside.Parent!;
        inside.OffsetMax = inside.OffsetMax with { X = card.Size.X / 2 - room };
    }

    [Template(OrangeTitle)]
    static GameObject BuildOrangeTitle() => Orange.BuildTitle();

    [Template(SparkTitle)]
    static GameObject BuildSparkTitle() => Spark.BuildTitle();

    GameObject BuildTitle()
    {
        var root = GameObject.Rect(TitleTemplate).rect.Sized(600, 160);
        root.EventTitle(Event);
        return root.gameObject;
    }
}
