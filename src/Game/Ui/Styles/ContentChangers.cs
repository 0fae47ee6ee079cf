/*
 * Changes what is visible, where things stand and what a label says when a level's difficulty is
 * applied. Each class overrides Change, works on targets linked beforehand and ignores the extra
 * parameter. Missing objects to show or move are passed over, while a missing label or text key
 * counts as a failure.
 */
namespace Orbolo;

/// <summary>Shows something from one difficulty on, or at that one alone.</summary>
public class ActivationChanger : StyleChanger
{
    [Bound(Optional = true)] internal GameObject? targetObject;
    internal Common.DifficultyType activationStyle;
    internal bool includeLowerDifficulty = true;

    public void SetTargetObject(GameObject? obj) => targetObject = obj;

    public override ZelqResult Change(Common.DifficultyType type, object? param)
    {
        // The comparison goes by the enum's numeric values, so reordering them changes what shows.
        // With the flag off, one exact match is needed.
        targetObject.Live()?.SetActive(includeLowerDifficulty ? type >= activationStyle : type == activationStyle);
        return ZelqResult.Success;
    }
}

/// <summary>Moves things to other places in their parents.</summary>
public class PositionChanger : StyleChanger
{
    public readonly record struct TargetPosition(Transform? Target, Vector3 Position);

    public sealed record PositionData(Common.DifficultyType ActivationStyle, TargetPosition[] Targets);

    [Bound] internal PositionData[] positionDatas = null!;

    public override ZelqResult Change(Common.DifficultyType type, object? param)
    {
        foreach (var data in positionDatas)
        {
            // Entries for the same difficulty all apply, in order; a difficulty without an entry
            // leaves everything where it last stood.
            if (data.ActivationStyle != type)
                continue;
            foreach (var (target, position) in data.Targets)
                target.Live()?.LocalPosition = position;
        }
        return ZelqResult.Success;
    }
}

/// <summary>Writes another text; each is a key.</summary>
public class TextChanger : StyleChanger
{
    [Bound] internal Label text = null!;
    [Bound(Optional = true)] internal string? normalText, hardText, superHardText;

    public override ZelqResult Change(Common.DifficultyType type, object? param)
    {
        if (DebugWrapper.CheckAssert(text != null, static () => "TextChanger.Change:: text is null."))
            return ZelqResult.Failure;
        var key = Pick(type, normalText, hardText, superHardText);
        // An empty key for hard does not fall back to the normal one: the old text stays.
        if (DebugWrapper.CheckAssert(!string.IsNullOrEmpty(key), static () => "TextChanger.Change:: textValue is empty."))
            return ZelqResult.Failure;
        text.Write(key);
        return ZelqResult.Success;
    }
}
