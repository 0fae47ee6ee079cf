namespace Orbolo;

/// <summary>The colours of bubbles, which index every table by colour; Count is their number.</summary>
public enum BubbleColor
{
    Red = 0,
    Green = 1,
    Blue = 2,
    Orange = 3,
    Pink = 4,
    Sky = 5,
    Yellow = 6,
    Purple = 7,
    Count = 8,
}
