namespace Orbolo;

/// <summary>One row of the map: a bend of the road with its levels, or with a chest. Rows and buttons come from pools.</summary>
public class LevelScrollViewItem : CustomUIBehaviour
{
    /// <summary>Where the road bends to.</summary>
    public enum Side { Left = 0, Right = 1 }

    /// <param name="startLevelNumber">Of its first button.</param>
    public readonly record struct GroupData(int startLevelNumber, Side side, bool isRewardGroup);

    /// <summary>Holds everything, and is mirrored on the left side.</summary>
    [Bound] internal Transform center = null!;

    [Bound] internal Transform road = null!;

    /// <summary>Leads on from the last row.</summary>
    [Bound] internal GameObject dummyRoad = null!;

    /// <summary>Leads up to the first row.</summary>
    [Bound] internal GameObject firstRoad = null!;

    [Bound] internal Transform[] buttonPositions = null!, navigatorPositions = null!;

    public List<LevelButtonBase> Buttons { get; } = [];

    public int ButtonCount => buttonPositions.Length;

    static LevelNavigatorController Navigator => LevelNavigatorController.Instance;

    /// <summary>The marker belongs to the row that it stands on, however it came there.</summary>
    LevelMapNavigator? myNavigator => GetInChildren<LevelMapNavigator>(includeInactive: true);

    public ZelqResult SetData(GroupData groupData, int btnCount, bool showThirdRoad)
    {
        if (ButtonCount < btnCount)
            return new(ZelqResultType.Fail, $"buttonPositions.Length < count, count={btnCount}");
        if (Buttons.Count > 0)
            return new(ZelqResultType.Fail, "Buttons.Count is not empty");

        FlipHorizontal(center, groupData.side);
        PositionBySide(groupData.side);
        for (var i = 0; i < (groupData.isRewardGroup ? 1 : btnCount); i++)
            AddButton(groupData, i);
        dummyRoad.SetActive(showThirdRoad);
        firstRoad.SetActive(groupData is { startLevelNumber: 1, isRewardGroup: false });
        center.LocalPosition = center.LocalPosition with { Y = showThirdRoad ? -106 : 0 };
        return ZelqResult.Success;
    }

    void AddButton(GroupData groupData, int place)
    {
        var pool = groupData.isRewardGroup ? nameof(ChestLevelButton) : nameof(LevelButton);
        var taken = PoolWrapper.GetItem<LevelButtonBase>(pool, buttonPositions[place]);
        if (taken.HasError())
            return;
        var button = taken.Data;
        var level = groupData.startLevelNumber + place;
        button.transform.LocalPosition = Vector3.Zero;
        button.transform.LocalScale = Vector3.One;
        button.SetData(level);
        var pinHeight = groupData.isRewardGroup ? LevelMapTemplates.PinHeightOnPlate : LevelMapTemplates.PinHeight;
        navigatorPositions[place].LocalPosition = buttonPositions[place].LocalPosition + new Vector3(0, pinHeight, 0);
        // Mirrored twice, they read the right way.
        FlipHorizontal(buttonPositions[place], groupData.side);
        FlipHorizontal(navigatorPositions[place], groupData.side);
        Buttons.Add(button);
        SetNavigatorInfo(button as ChestLevelButton, groupData, navigatorPositions[place], level);
        if (button is LevelButton node && Navigator.IsNeedToMove)
            PrepareForMove(node);
    }

    static void PrepareForMove(LevelButton button)
    {
        var isCleared = button.LevelNumber == Navigator.InitialLevelNumber;
        if (isCleared)
            Navigator.JustClearedButton = button;
        else if (button.LevelNumber == LevelNavigatorController.LastUnlockedLevel)
            Navigator.NextLevelButton = button;
        else
            return;
        if (Navigator.WillPlayClearedCelebration)
            button.SetPreClearMode(isCleared ? LevelButton.PreClearMode.JustCleared : LevelButton.PreClearMode.NextLevel);
    }

    public static void FlipHorizontal(Transform target, Side side) =>
        target.LocalScale = target.LocalScale with { X = MathF.CopySign(target.LocalScale.X, side == Side.Right ? 1 : -1) };

    /// <summary>The places are the same on both sides: the mirror does the rest.</summary>
    public void PositionBySide(Side side)
    {
        road.LocalPosition = road.LocalPosition with { X = LevelMapTemplates.RoadX };
        buttonPositions[0].LocalPosition = buttonPositions[0].LocalPosition with { X = 0 };
        buttonPositions[1].LocalPosition = buttonPositions[1].LocalPosition with { X = LevelMapTemplates.Sway };
    }

    /// <summary>Puts the marker here when this is its level, and tells it of the places that it will go to.</summary>
    public void SetNavigatorInfo(ChestLevelButton? chestButton, GroupData groupData, Transform navigatorTr, int curLevel)
    {
        var maxLevel = LevelDataManager.Instance.MaxLevel;
        if (PlayerInfo.HighestClearedLevelNumber == maxLevel && !Navigator.IsNeedToMove)
        {
            if (groupData.isRewardGroup && curLevel == maxLevel)
                Navigator.SetMyNavigatorOn(navigatorTr);
        }
        else if (!groupData.isRewardGroup)
        {
            if (curLevel == Navigator.InitialLevelNumber)
                Navigator.SetMyNavigatorOn(navigatorTr);
            if (curLevel == LevelNavigatorController.LastUnlockedLevel)
                Navigator.LastUnlockedTr = navigatorTr;
        }
        else if (curLevel == Navigator.InitialLevelNumber
            && !DebugWrapper.CheckAssert(chestButton != null, static () => "LevelScrollViewItem.SetNavigatorInfo::chestButton is null"))
        {
            Navigator.NextRewardChestTr = chestButton.NavigatorPositionTr;
            Navigator.NextRewardNodeTr = navigatorTr;
            Navigator.ChestTurnOffAction = chestButton.TurnIntoEmptyState;
        }
    }

    /// <summary>Gives back what stands on it.</summary>
    public ZelqResult Abandon()
    {
        Navigator.ForgetPlacesIn(transform);
        if (myNavigator.Live() is { } marker)
        {
            PoolWrapper.Abandon(marker.gameObject);
            Navigator.ResetMyNavigator();
        }
        foreach (var button in Buttons)
        {
            button.Abandon();
            PoolWrapper.Abandon(button.gameObject);
        }
        Buttons.Clear();
        return ZelqResult.Success;
    }
}
