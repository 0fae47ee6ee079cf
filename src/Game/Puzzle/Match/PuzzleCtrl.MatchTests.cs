namespace Orbolo;

// What matches, and how far a hit reaches.
partial class PuzzleCtrl
{
    /// <summary>So many bubbles of a colour pop.</summary>
    const int ColorGroup = 3;

    /// <summary>Whether the shot completes a group of its colour.</summary>
    public bool IsMatchable(BubbleHandler bubbleShooter)
    {
        FindLandingColorGroup(CellOf(bubbleShooter), bubbleShooter);
        return landingGroup.Count + 1 >= ColorGroup;
    }

    /// <summary>Whether the cover of a cell lets a match of colours through to its bubble.</summary>
    [NonTryCatchable]
    internal bool IsOpenToColor(Cell point) =>
        grid.GetCover(point).Live() is not { } cover
        || IsDestroyType(cover.bubbleInfo.Kind) && cover.bubbleInfo.Kind != BubbleType.Mud;

    /// <summary>Whether a bubble reacts to any touch.</summary>
    public bool IsMatchableWithoutColor(Data.Rizuzi info, BubbleHandler? hitBubble)
    {
        if (grid.GetCover(info.x, info.y).Live() is { bubbleInfo.Kind: BubbleType.MysteryHat or BubbleType.Mud })
            return true;
        return info.Kind switch
        {
            BubbleType.Lightning or BubbleType.Fire or BubbleType.Rainbow or BubbleType.Cloud or BubbleType.Wood or BubbleType.Beam
                or BubbleType.MiniBomb or BubbleType.Balloon or BubbleType.Bulb or BubbleType.MagicBomb or BubbleType.LuckyPouch
                or BubbleType.RandomAssists or BubbleType.WaterBalloon or BubbleType.Orb or BubbleType.Fireball or BubbleType.SparkBall
                or BubbleType.BonusMove or BubbleType.ColorPinWheel or BubbleType.RubberDuck or BubbleType.Lava
                or BubbleType.ArrowLeftRight or BubbleType.ArrowLeftUp or BubbleType.ArrowRightUp
                or BubbleType.Key or BubbleType.Capsule or BubbleType.MiniLightning => true,
            BubbleType.Jar => itemShooter != null || (hitBubble.Live() ?? moveShooter.Live() ?? shooter).Live()?.bubbleInfo.c == info.c,
            _ => false,
        };
    }

    /// <summary>Whether a bubble pops with a colour.</summary>
    public bool IsMatchTarget(BubbleHandler target, int matchColor)
    {
        var color = target.bubbleInfo.c;
        return target.bubbleInfo.Kind switch
        {
            BubbleType.Normal when color >= 10 => DuoColor.Has(color, matchColor),
            BubbleType.Mirror => shooter.Live()?.bubbleInfo?.c == matchColor || moveShooter.Live()?.bubbleInfo?.c == matchColor,
            _ => matchColor == color,
        };
    }

    /// <summary>The bubbles that a hit bubble takes along, step by step outward.</summary>
    /// <param name="nextMatchBubbles">Those that pop anyway; they keep their time.</param>
    /// <param name="isFireball">A fireball takes no colour group along.</param>
    [FailureValue(Neutral.Empty)]
    public List<List<BubbleHandler>> GetMatchArea(BubbleHandler bubble, int matchColor, float offsetTime,
        bool isContainIceBubble, List<BubbleHandler> nextMatchBubbles, bool isFireball) =>
        bubble.bubbleInfo.Kind switch
        {
            BubbleType.Lightning or BubbleType.MiniLightning => GetMatchAreaLightning(bubble, offsetTime),
            BubbleType.Fire => GetMatchAreaFire(bubble, offsetTime),
            BubbleType.Rainbow => GetMatchAreaRainbow(bubble, offsetTime),
            BubbleType.Beam => GetMatchAreaBeam(bubble, offsetTime),
            BubbleType.MiniBomb or BubbleType.Lava => GetBombBubbleMatchArea(bubble, offsetTime, nextMatchBubbles, 1),
            BubbleType.MagicBomb => GetBombBubbleMatchArea(bubble, offsetTime, nextMatchBubbles, 3),
            BubbleType.WaterBalloon => GetMatchAreaWaterballoon(bubble, offsetTime, nextMatchBubbles),
            BubbleType.ArrowLeftRight => GetArrowLeftMatchArea(bubble, offsetTime),
            BubbleType.ArrowLeftUp => GetArrowDiagonalMatchArea(bubble, offsetTime, isLeftUp: true),
            BubbleType.ArrowRightUp => GetArrowDiagonalMatchArea(bubble, offsetTime, isLeftUp: false),
            _ => isFireball ? [[bubble]] : GetStepMatchBubble(bubble, matchColor, offsetTime, isContainIceBubble),
        };
}
