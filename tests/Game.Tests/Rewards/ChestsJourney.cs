using Orbolo.Journeys;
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

    /// <summary>A missing picture is a logged error, which ends a journey.</summary>
    [Fact]
    public void Every_skin_has_its_pictures_for_three_ranks()
    {
        Begin(new() { Level = 12 });
        var canvas = new GameObject("Chests").transform.CanvasBelow();
        foreach (var skin in Enum.GetValues<RewardChestBase.EventType>().Skip(1))
            for (var rank = 1; rank <= 3; rank++)
            {
                var chest = Templates.Get(RewardChestBase.GetTemplateName(skin))!.Create<RewardChestBase>(canvas.transform);
                Assert.False(chest.Initialize(Nine[..2], skin, rank).HasError(), $"{skin}, rank {rank}");
                EngineObject.DestroyNow(chest.gameObject);
            }
    }

    [Fact]
    public void Hurried_chests_leave_no_object_lock_or_speed()
    {
        Begin(new() { Level = 12 });
        List<int> objects = [];
        for (var round = 0; round < 6; round++)
        {
            Scene.ShowPopup(nameof(RewardChestNewPopup), new Param(Nine, TitleSpec.TextOnly(new("Congratulations!"), new("Claim your rewards!"))));
            Seconds(3.5f);
            Tap("Claim");
            Seconds(.4f);
            TapAt(new(8, Screen.Height / 2f));
            Dismiss();
            Seconds(3);
            Assert.Equal((1, false), (Tweens.TimeScale, ScreenMultiLock.IsLock));
            objects.Add(SceneTree.AllRoots().Sum(root => root.AllInChildren<Transform>(includeInactive: true).Count));
        }
        Assert.InRange(objects[^1], 0, objects[2]);
    }
}
