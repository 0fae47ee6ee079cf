/*
 * Draws the reward chest of a level on the lobby map and answers a tap with a speech bubble.
 * SetData chooses between an emptied plate and a full chest with sprite, shine, milestone
 * ornaments and a looping float. Whether the chest image is active is the only record of that
 * state, and OnClickBtn relies on it. Abandon lets go of the bubble, sprite, tween and golden
 * font, which a later SetData for a full chest sets up again.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>The chest that a level's clear opens. Its plate stays on the road when it is gone.</summary>
public class ChestLevelButton : LevelButtonBase
{
    public enum ChestStyle { EpisodeReward = 0, MilestoneReward = 1 }

    internal const float BubbleAbove = 124;
    const float BubbleBelow = -64;

    /// <summary>What the speech bubble and the event's banner take between the chest and the top of the map.</summary>
    const float RoomAbove = 340;

    [Bound] internal Transform scaleRoot = null!, navigatorPosition = null!;
    [Bound] internal List<GameObject> shineObjs = [];
    [Bound] internal Image chestImg = null!;
    [Bound] internal TextBubble textBubble = null!;

    /// <summary>Of a milestone.</summary>
    [Bound] internal GameObject flagGroup = null!, confetti = null!;

    [Bound] internal Label levelText = null!;
    [Bound(Optional = true)] internal PremiumTextHelper? premiumTextHelper;
    internal string targetFontMaterialName = "Amaranth-Bold_Yellow_Gold";
    internal Vector2 startPos = new(1.1f, 42);

    /// <summary>
    /// Kept so that the endless float can be killed before a new one starts and in Abandon.
    /// </summary>
    Tween floatingSequence;

    public Transform NavigatorPositionTr => navigatorPosition;

    /// <summary>
    /// A style without a sprite gives null, which SetChestSprite logs and answers with Failure.
    /// </summary>
    public static string? GetChestSpriteName(ChestStyle style) => style switch
    {
        ChestStyle.EpisodeReward => "icon_chest_levelclear",
        ChestStyle.MilestoneReward => "icon_chest_levelclear_10000",
        _ => null,
    };

    /// <summary>
    /// With 20 as both the highest cleared level and the navigator's initial level, the chests up
    /// to 19 are emptied and that of 20 stays full until something calls TurnIntoEmptyState.
    /// </summary>
    public override ZelqResult SetData(int levelNum)
    {
        base.SetData(levelNum);
        // The float moves the image up and down, so a reused button first puts it back at its base
        // height.
        chestImg.transform.LocalPosition = new(startPos, 0);
        // The chest of the level just cleared waits for the marker.
        if (levelNum <= PlayerInfo.HighestClearedLevelNumber && levelNum != LevelNavigatorController.Instance.InitialLevelNumber)
        {
            TurnIntoEmptyState();
            return ZelqResult.Success;
        }

        // These three undo TurnIntoEmptyState; the flag and the confetti follow in
        // SetMileStoneChest.
        chestImg.gameObject.SetActive(true);
        scaleRoot.LocalScale = Vector3.One;
        SetActiveShine(true);
        var style = Common.IsMileStoneLevel(levelNum) ? ChestStyle.MilestoneReward : ChestStyle.EpisodeReward;
        SetChestSprite(style);
        SetMileStoneChest(style, levelNum);
        return PlayChestFloatingAnimation();
    }

    public ZelqResult SetChestSprite(ChestStyle style)
    {
        if (GetChestSpriteName(style) is { } name)
            return chestImg.TryShow(name) ? ZelqResult.Success : ZelqResult.Failure;
        DebugWrapper.LogError($"ChestLevelButtonDrawer.SetChestSprite::GetChestSpriteName() returns null/{style}");
        return ZelqResult.Failure;
    }

    public ZelqResult SetMileStoneChest(ChestStyle style, int level)
    {
        var isMilestone = style == ChestStyle.MilestoneReward;
        // Set both ways, so a button that last stood for a milestone loses its ornaments on an
        // ordinary level.
        flagGroup.SetActive(isMilestone);
        confetti.SetActive(isMilestone);
        if (!isMilestone)
            return ZelqResult.Success;
        levelText.Text = level.ToString(CultureInfo.InvariantCulture);
        premiumTextHelper.Live()?.TryLoadGoldenName(levelText, targetFontMaterialName);
        return ZelqResult.Success;
    }

    public ZelqResult PlayChestFloatingAnimation()
    {
        // Two loops must not move the same image at once.
        floatingSequence.Kill(complete: true);
        // From 42 the image goes to 47 and back twice in 1.2 seconds, then rests for 2, and so on
        // without end. The number of inner loops must stay even for it to rest at its base height.
        floatingSequence = Tween.Sequence().LinkTo(this).Loops(-1)
            .Append(Tween.MoveLocalY(chestImg, startPos.Y + 5, 0.3f).Loops(4, LoopMode.Yoyo))
            .Wait(2);
        return ZelqResult.Success;
    }

    public void SetActiveShine(bool active)
    {
        foreach (var shine in shineObjs)
            shine.SetActive(active);
    }

    public void TurnIntoEmptyState()
    {
        chestImg.gameObject.SetActive(false);
        scaleRoot.LocalScale = new(0.8f);
        SetActiveShine(false);
        confetti.SetActive(false);
        flagGroup.SetActive(false);
    }

    public override void OnClickBtn()
    {
        // An emptied plate has no reward left to announce.
        if (!chestImg.gameObject.ActiveSelf)
            return;
        // With the viewport's top at 800 and the chest at 500, the 300 between them is less than
        // RoomAbove, so the bubble goes below and its tail points up. Without a live table view or
        // viewport it goes above.
        var isHigh = IsNearTop();
        textBubble.At(0, isHigh ? BubbleBelow : BubbleAbove);
        textBubble.Show(LocalizedStringFormatter.Format("Clear lv.{0} to\nclaim this reward!", LevelNumber), hideDelay: 2,
            isHigh ? TextBubble.TailDirection.Up : TextBubble.TailDirection.Down);
        // It now stands just above its row, and the player's pin above that.
        textBubble.Get<Canvas>()!.Order = LevelSceneLayerManager.NavigatorLayer + 1;
    }

    /// <summary>A bubble above it would stand behind the banner.</summary>
    bool IsNearTop() =>
        GetInParents<TableView>().Live()?.Viewport.Live() is { } view && view.Rect.Max.Y - view.ToLocal(transform.Position).Y < RoomAbove;

    public override ZelqResult Abandon()
    {
        textBubble.KillAll();
        chestImg.Sprite = null;
        floatingSequence.Kill(complete: true);
        floatingSequence = default;
        // Counterpart of TryLoadGoldenName in SetMileStoneChest, called here for ordinary chests
        // too.
        premiumTextHelper.Live()?.TryUnloadGoldenName();
        return ZelqResult.Success;
    }
}
