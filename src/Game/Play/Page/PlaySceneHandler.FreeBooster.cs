namespace Orbolo;

/// <summary>The boosters that a level may begin with as a present.</summary>
public enum BubbleItems { None = 0, Rainbow = 1, Fire = 2, Lightning = 3, Beam = 5 }

// A level that begins with a booster as a present.
partial class PlaySceneHandler
{
    /// <summary>Out of a hundred.</summary>
    static readonly (BubbleItems Item, int Weight)[] freeBoosterChances =
        [(BubbleItems.Fire, 43), (BubbleItems.Beam, 34), (BubbleItems.Rainbow, 23), (BubbleItems.Lightning, 0)];

    public ZelqResult ShowFreeBooster()
    {
        if (!isFreeBoosterLevel)
            return ZelqResult.Success;
        var item = DrawFreeBooster(Rng.Range(0, 100));
        return Scene.QueuePopup("FreeBoosterAnimationPopup", new Dictionary<string, object>
        {
            ["rewardItem"] = item,
            ["destination"] = puzzleCtrl.shooterBoard.transform.Position,
            ["onComplete"] = () => OnCompleteTween(item),
        });
    }

    [NonTryCatchable]
    internal static BubbleItems DrawFreeBooster(int drawn)
    {
        foreach (var (item, weight) in freeBoosterChances)
            if ((drawn -= weight) < 0)
                return item;
        return BubbleItems.Fire;
    }

    /// <summary>It has arrived, and is the next shot.</summary>
    void OnCompleteTween(BubbleItems item)
    {
        ZelqLogger.Log("PlaySceneHandler.OnCompleteTween");
        _ = item switch
        {
            BubbleItems.Rainbow => puzzleCtrl.BallRainbow(true),
            BubbleItems.Fire => puzzleCtrl.BallFire(true, false),
            BubbleItems.Lightning => puzzleCtrl.BallLightning(true),
            BubbleItems.Beam => puzzleCtrl.BallBeam(true, isSuperBooster),
            _ => ZelqResult.Success,
        };
    }
}
