/*
 * Shows reward chests, claim popups and reward bubbles, and checks that they close once, pay once
 * and leave the scene as it was. The tests share Nine, whole or as a slice, as their rewards. Most
 * open a popup through Scene, claim it by tap or direct call and wait until it is gone and the
 * input lock is released. Remains takes the measurements for the long run, and ChestPopup is a
 * small popup of its own that carries a bubble.
 */
using Orbolo.AncientPulse.UI;
using Orbolo.CarnivalMidway;
using Orbolo.Merge;
using Orbolo.TidyMart;
using static Orbolo.RewardChestNewPopup;

namespace Orbolo.Tests;

/// <summary>Chests and flights leave nothing behind.</summary>
public class ChestsJourney : Journey
{
    static readonly RewardInfo[] Nine =
    [
        RewardInfo.Coin(500), RewardInfo.InfMagicBomb(60), RewardInfo.Fire(2), RewardInfo.Rainbow(), RewardInfo.TripleSwap(3),
        RewardInfo.Pickaxe(5), RewardInfo.DoubleTicket(2), RewardInfo.InfWaterBalloon(15), RewardInfo.Beam(),
    ];

    static readonly TitleSpec Plain = TitleSpec.TextOnly(new("Congratulations!"), new("Claim your rewards!"));

    /// <summary>A missing picture is a logged error, which ends a journey.</summary>
    [Fact]
    public void Every_skin_has_its_pictures_for_three_ranks()
    {
        Begin(new() { Level = 12 });
        // The chests are built on a canvas of their own, without the popup around them, so that
        // only Initialize is tested.
        var canvas = new GameObject("Chests").transform.CanvasBelow();
        foreach (var skin in Enum.GetValues<RewardChestBase.EventType>())
            for (var rank = 1; rank <= 3; rank++)
            {
                var chest = Templates.Get(RewardChestBase.GetTemplateName(skin))!.Create<RewardChestBase>(canvas.transform);
                Assert.False(chest.Initialize(Nine[..2], skin, rank).HasError(), $"{skin}, rank {rank}");
                // Each chest goes at once, so that the skins don't pile up on the canvas.
                EngineObject.DestroyNow(chest.gameObject);
            }
    }

    [Fact]
    public void The_events_own_reward_popups_leave_after_one_claim()
    {
        Begin(new() { Level = 12 });
        // Only the carnival popup reports its claim, so the whole loop must end at 1 although
        // every popup is clicked twice.
        var claims = 0;
        foreach (var (name, param) in ((string, object)[])
        [
            (nameof(TidyMartRewardPopup), new TidyMartRewardPopup.Param(Nine[..3], -1)),
            (nameof(WipeUpRewardPopup), new WipeUpRewardPopup.Param(Nine, WipeUpRewardPopup.Kind.Completed, -1)),
            (nameof(MergeRewardPopup), new MergeRewardPopup.Param(Nine)),
            (nameof(AncientPulseUnclaimedPopup), new AncientPulseUnclaimedPopup.Param(Nine, 0, null)),
            (nameof(CarnivalMidwayRewardPopup), new CarnivalMidwayRewardPopup.Param { coinAmount = 64, onClaimComplete = () => claims++ }),
        ])
        {
            Scene.ShowPopup(name, param);
            // The five popups are awaited by the type they share, which also offers OnClickClaim.
            var popup = WaitFor<RewardClaimPopup>();
            Tap("Claim");
            popup.OnClickClaim();
            // The variable is never assigned again, so it equals null only because a destroyed
            // object compares as null.
            WaitUntil(() => popup == null && !IsLocked, $"{name} stays");
            Assert.Equal(1, Tweens.TimeScale);
        }
        Assert.Equal(1, claims);
    }

    [Fact]
    public void Two_hundred_hurried_chests_leave_no_object_tween_lock_or_speed_and_no_memory()
    {
        // The limit for memory is 200 * 2048 = 409,600 bytes over all measured chests, not for any
        // single one.
        const int WarmUp = 20, Chests = 200, MostBytesForEach = 2048;
        Begin(new() { Level = 12 });
        FrameSeconds = .1f;
        var before = default((int Objects, int Tweens, long Bytes));
        // Rounds -20 to -1 warm up, so that whatever is created once and kept is there before the
        // first measurement at round 0. Then 200 rounds are measured.
        for (var round = -WarmUp; round < Chests; round++)
        {
            if (round == 0)
                before = Remains();
            var paid = 0;
            Scene.ShowPopup(nameof(RewardChestNewPopup), new Param(Nine, Plain, claim: new() { payOnClaim = () => paid++ }));
            var chest = WaitFor<RewardChestNewPopup>();
            chest.OnClickClaim();
            chest.OnClickClaim();
            TapAt(Screen.Size / 2);
            // The extra clicks hurry the flight to double speed; they must not pay again, and the
            // speed must be back at 1 when the chest is gone.
            Assert.Equal(2, Tweens.TimeScale);
            // Every tenth is taken away in mid-flight.
            if (round % 10 == 0)
                Scene.CloseByNamePopup(nameof(RewardChestNewPopup));
            WaitUntil(() => chest == null && !IsLocked, "the chest stays");
            // This holds for the chests closed in mid-flight too: the payment is neither lost nor
            // repeated.
            Assert.Equal((1, 1), (paid, Tweens.TimeScale));
        }
        var after = Remains();
        Assert.Equal((before.Objects, before.Tweens), (after.Objects, after.Tweens));
        // Only growth is limited; memory that shrinks passes.
        Assert.InRange(after.Bytes - before.Bytes, long.MinValue, Chests * MostBytesForEach);
    }

    [Fact]
    public void Rewards_of_two_features_at_once_close_one_after_the_other()
    {
        Begin(new() { Level = 12 });
        List<string> closed = [];
        void Show(string feature) =>
            Scene.ShowPopup(nameof(RewardChestNewPopup), new Param(Nine, Plain), _ => closed.Add(feature));
        Show("first");
        var first = WaitFor<RewardChestNewPopup>();
        first.OnClickClaim();
        // The second chest is asked for while the first is still on its way out, and must neither
        // replace it nor close with it.
        Show("second");
        WaitUntil(() => closed.Count > 0, "the first one stays");
        Assert.Equal(["first"], closed);
        Tap(WaitFor<RewardChestNewPopup>().btnClaim.transform);
        WaitUntil(() => closed.Count == 2 && Scene.CurrentPopup == null, "the second one stays");
    }

    [Theory]
    [InlineData("GemDigTitle")]
    [InlineData("MoonlitHarvestTitle")]
    public void The_picture_of_an_event_stands_whole_above_its_rewards(string banner)
    {
        Begin(new() { Level = 12 });
        Scene.ShowPopup(nameof(RewardChestNewPopup), new Param(Nine, TitleSpec.Rank(banner, 1)));
        var pictures = WaitFor<RewardChestNewPopup>().titleWithBanner.bannerPos!.AllInChildren<Image>();
        // Takes the upper right corner of every picture in the banner and checks the highest, so
        // one picture that sticks out above the screen is enough to fail.
        Assert.InRange(pictures.Max(static picture => CanvasPoint.ToScreen(picture.Rect, picture.Rect.Rect.Max).Y), 0, Screen.Height);
    }

    /// <summary>Hangs its bubble on itself, not on its canvas.</summary>
    sealed class ChestPopup : BasePopupHandler
    {
        internal RewardBubble? bubble;

        void Tell()
        {
            // Reuses the bubble while it is alive and makes a new one when there is none or the
            // old one was destroyed.
            bubble = bubble.Live() ?? Templates.Get(RewardBubble.TemplateName)!.Create<RewardBubble>(transform);
            bubble.ShowFor(GetInChildren<CustomButton>()!, Vector3.Zero, VerticalPosition.Above, Nine[..3]);
        }

        internal static GameObject Build() => PopupFrame.Build<ChestPopup>(null, new(600, 500), (popup, body) =>
            body.Button("Open").At(-180, 0).OnClick(popup.Tell));
    }

    [Fact]
    public void A_bubble_that_hangs_on_a_popup_itself_stands_at_its_chest_and_goes_with_the_popup()
    {
        Begin(new() { Level = 12 });
        Templates.Register(nameof(ChestPopup), ChestPopup.Build);
        Scene.ShowPopup(nameof(ChestPopup));
        var popup = WaitFor<ChestPopup>();
        var chest = popup.GetInChildren<CustomButton>()!;
        // The second pass opens the bubble when the field has been filled before, which is the
        // other way through Tell.
        for (var time = 0; time < 2; time++)
        {
            Tap(chest);
            Seconds(1);
            Picture("bubble-on-popup");
            Assert.InRange(Vector2.Distance(PlaceOf(chest.transform), PlaceOf(popup.bubble!.transform)), 0, 1);
            // The bubble brings its own canvas, which has to be ordered above that of the popup it
            // hangs on.
            Assert.True(popup.bubble.Get<Canvas>()!.Order > popup.Canvas!.Order);
            Seconds(3);
        }
        Tap(chest);
        // Kept in a variable because the popup is dismissed next; the bubble has to be gone right
        // after that, with no further wait.
        var bubble = popup.bubble!;
        Dismiss();
        Assert.True(bubble == null);
    }

    (int Objects, int Tweens, long Bytes) Remains()
    {
        // Waits for animations to run out, then counts inactive objects as well, since hidden
        // leftovers are leftovers too. The forced collection keeps garbage out of the bytes.
        Seconds(3);
        var objects = SceneTree.AllRoots().Sum(static root => root.AllInChildren<Transform>(includeInactive: true).Count);
        return (objects, Tweens.Total, GC.GetTotalMemory(forceFullCollection: true));
    }
}
