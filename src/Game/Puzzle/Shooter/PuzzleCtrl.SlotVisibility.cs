/*
 * Decides which launcher bubbles are active, from the moves left and the item slot.
 * UpdateShooterStates applies one coarse rule to the three slots and CheckActiveShooter refines it
 * for the waiting ones, so it has to run later: with one move left the first shows the next bubble
 * and the second hides it. The remaining methods bring the launcher up to date after a pump run or
 * an item ball, and send on waiting sparks.
 */
namespace Orbolo;

// Which bubbles of the launcher show, by the moves left.
partial class PuzzleCtrl
{
    public ZelqResult CheckActiveShooter()
    {
        var isItem = false;
        if (shooter != null)
        {
            shooter.Name = "shooter";
            // Asks about the ball in the front slot, not about itemShooter. With an item ball
            // there, the cancel button and the item form both go away.
            isItem = IsItemBall(shooter.bubbleInfo.Kind);
        }
        if (isItem)
            btnCancel.SetActive(false);
        itemForm.SetActive(!isItem);

        // Sets a first state that the counts below overrule. It stands for the next slot at two
        // moves with triple swap, and for the third slot without triple swap.
        ShowBehindItem(nextShooter, isItem, "nextShooter");
        ShowBehindItem(thirdShooter, isItem, "thirdShooter");
        if (!isTripleSwap)
            nextShooter.Live()?.gameObject.SetActive(remainCount >= 2);
        else
        {
            // With two moves left the next slot stays as it is.
            if (remainCount != 2)
                nextShooter.Live()?.gameObject.SetActive(remainCount >= 3);
            thirdShooter.Live()?.gameObject.SetActive(remainCount >= 3);
        }
        return ZelqResult.Success;
    }

    void ShowBehindItem(BubbleHandler? slot, bool isItemInLauncher, string name)
    {
        if (slot == null)
            return;
        // With an item ball armed, both sides must agree. A normal front and a normal waiting
        // bubble give false == false, so it shows; a Rainbow behind a normal front gives false ==
        // true and is hidden.
        slot.gameObject.SetActive(itemShooter == null || isItemInLauncher == IsItemBubble(slot.bubbleInfo.Kind));
        slot.Name = name;
    }

    public ZelqResult UpdateShooterStates()
    {
        foreach (var slot in new ReadOnlySpan<BubbleHandler?>([shooter, nextShooter, thirdShooter]))
            slot.Live()?.gameObject.SetActive(remainCount > 0);
        return ZelqResult.Success;
    }

    public ZelqResult UpdateShooterAfterPump() => shooter == null ? ZelqResult.Success : ChangeMirrorBubble(shooter.bubbleInfo);

    /// <summary>After an item ball the bubbles that waited come back; the launcher doesn't move up.</summary>
    public ZelqResult GenerateShooterAfterItemFire()
    {
        if (itemShooter == null)
            return ZelqResult.Success;
        // As itemShooter is set, this ends in ItemCancel, and the arguments have no effect.
        GenerateShooter(startGame: false, isChangeBallState: true);
        return FlushPendingNestDots();
    }

    /// <summary>Sends the sparks that wait in the nest to the launcher.</summary>
    public ZelqResult FlushPendingNestDots()
    {
        // Without moves the sparks stay in the nest; RefillShooter calls this again once moves are
        // added to an empty launcher.
        if (nestParticles == null || butterflySparkCount < 1 || remainCount < 1)
            return ZelqResult.Success;

        foreach (var dot in nestParticles.GetUndispatchedActiveDots())
            if (!calledSparks.Contains(dot))
                SendSpark(dot);
        // The count is noted again with its sign turned, 3 as -3, after the sparks were sent; zero
        // is left alone.
        if (PlaySessionRestoreManager.CountNoted(LevelNote.WaitingSparks) is > 0 and var waited)
            PlaySessionRestoreManager.Note(LevelNote.WaitingSparks, -waited);
        return ZelqResult.Success;
    }
}
