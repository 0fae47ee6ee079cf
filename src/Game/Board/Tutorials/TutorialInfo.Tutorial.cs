namespace Orbolo;

partial class TutorialInfo
{
    public enum ArrowDirection
    {
        Up = 0,
        Down = 1,
        RightUp = 2,
        RightDown = 3,
        Left = 4,
        None = 5,
    }

    /// <summary>One popup of a tutorial.</summary>
    /// <param name="num">The level that it belongs to.</param>
    /// <param name="points">The cells that it shows.</param>
    public sealed record Tutorial(
        int num, int step, string popupType, string prefabName, string title, string message, string arrowType,
        ArrowDirection arrowDirection,
        bool isFinger, Cell[] points, bool isMask, float maskSize, bool isShowBg, float posY, string itemId, float textSize);

    /// <summary>Tells who knew a bubble that its rule has changed.</summary>
    public sealed record UpdateTutorial(string Title, string MessageHeader,
        string MessageDescription, string PrefabName, string ButtonText, float WindowHeight);
}
