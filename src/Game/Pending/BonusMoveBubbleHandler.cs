/*
 * Gives the bubble two settable values: on screen from the start, and five moves to add.
 */
namespace Orbolo;

partial class BonusMoveBubbleHandler
{
    public bool IsOnScreen { get; set; } = true;
    public int AddMoveValue { get; set; } = 5;
}
