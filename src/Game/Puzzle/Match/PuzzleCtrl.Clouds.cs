namespace Orbolo;

// Clouds that hold nothing any more.
partial class PuzzleCtrl
{
    /// <summary>Marks the clouds that have to go.</summary>
    public ZelqResult SetRemainCloudState()
    {
        foreach (var cloud in grid.GetUnLinkCloud())
            cloud.state = BubbleState.Cloud;
        return ZelqResult.Success;
    }

    /// <summary>Pops the marked clouds, each with its cover.</summary>
    public ZelqResult CloudBubble(Action<float> returnTime)
    {
        foreach (var cloud in grid.GetCloudBubbles())
        {
            var cell = CellOf(cloud);
            cloud.effectTime = 0;
            cloud.hitBubble = moveShooter;
            cloud.ForceDestroy = true;
            MatchCover(cloud, cell.X, cell.Y);
            grid.RemoveCloud(cloud);
            grid.Destroy(cell);
            StartRoutine(cloud.CoAnimationCloud(0, cell, 1, true, effectContainer, ScoreAndAbandon));
        }
        returnTime(0);
        return ZelqResult.Success;
    }
}
