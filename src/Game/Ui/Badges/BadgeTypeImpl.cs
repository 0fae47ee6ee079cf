namespace Orbolo;

/// <summary>The game has one kind of badge: a red dot that says that something waits.</summary>
public class BadgeTypeImpl(int val, string name) : BadgeType(val, name)
{
    public static readonly BadgeTypeImpl RedDot = new(1, nameof(RedDot));
}

public class BadgeSizeImpl(int val, string name) : BadgeSize(val, name)
{
    public static readonly BadgeSizeImpl Medium = new(1, nameof(Medium));
    public static readonly BadgeSizeImpl Small = new(2, nameof(Small));
}
