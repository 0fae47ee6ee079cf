/*
 * Counts down the moves that a bubble offers and plays the matching animation and sound. Init
 * starts at 5, UpdateAddMoveValue takes one away each time, and below 1 it hands over to
 * ChangeBubbleAtMoveZero. ApplyRestored puts back a saved state instead. The label is written only
 * by ShowValue, so a change of the number needs a call to it.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>Shows the moves that a bubble adds, one fewer each turn.</summary>
public class BonusMoveBubbleHandler : Component
{
    static readonly int Idle = Animator.Hash("idle");
    static readonly int Hit = Animator.Hash("hit");
    static readonly int Count = Animator.Hash("count");
    static readonly int Off = Animator.Hash("off");

    [Bound] internal SpriteView sprite = null!;
    [Bound] internal Label addMoveText = null!;
    [Bound] internal Animator anim = null!;

    bool isOnScreen = true;
    int initialAddMoveValue = 5;

    public bool IsOnScreen { get => isOnScreen; set => isOnScreen = value; }

    /// <summary>
    /// Clamps negative values to 0 but leaves the label as it is.
    /// </summary>
    public int AddMoveValue { get => initialAddMoveValue; set => initialAddMoveValue = Math.Max(0, value); }

    public ZelqResult Init(bool initialIsOnScreen)
    {
        anim.SetTrigger(Idle);
        initialAddMoveValue = 5;
        ShowValue();
        isOnScreen = initialIsOnScreen;
        return ZelqResult.Success;
    }

    /// <summary>The bubble popped; its moves are given elsewhere.</summary>
    public ZelqResult OnHit()
    {
        SoundWrapper.Play("bubble_addmove_hit");
        anim.SetTrigger(Hit);
        return ZelqResult.Success;
    }

    public async Task<ZelqResult> UpdateAddMoveValue(bool isTest = false)
    {
        // The number falls before the wait, so a reader of AddMoveValue may see the new value
        // while the label still shows the old one.
        AddMoveValue--;
        // Going from 1 to 0 returns here without ShowValue: the label keeps "+1" while the off
        // animation plays.
        if (initialAddMoveValue < 1)
            return await ChangeBubbleAtMoveZero(isTest);

        anim.SetTrigger(Count);
        SoundWrapper.Play("bubble_addmove_count");
        // Tests skip the wait, which otherwise lets the count animation start before the digits
        // change.
        if (!isTest)
            await Wait.Seconds(0.1f, Alive);
        ShowValue();
        return ZelqResult.Success;
    }

    public async Task<ZelqResult> ChangeBubbleAtMoveZero(bool isTest = false)
    {
        ChangeBubbleAtMoveZeroWithTest();
        if (!isTest)
            await Wait.Seconds(0.4f, Alive);
        return ZelqResult.Success;
    }

    public ZelqResult ChangeBubbleAtMoveZeroWithTest()
    {
        SoundWrapper.Play("bubble_addmove_off");
        anim.SetTrigger(Off);
        return ZelqResult.Success;
    }

    public ZelqResult ApplyRestored(int addMoveValue, bool restoredIsOnScreen)
    {
        isOnScreen = restoredIsOnScreen;
        AddMoveValue = addMoveValue;
        ShowValue();
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    void ShowValue() => addMoveText.Text = "+" + initialAddMoveValue.ToString(CultureInfo.InvariantCulture);
}
