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
    public sealed class Tutorial(
        int num, int step, string popupType, string prefabName, string title, string message, string arrowType, ArrowDirection arrowDirection,
        bool isFinger, Cell[] points, bool isMask, float maskSize, bool isShowBg, float posY, string itemId, float textSize)
    {
        public readonly int num = num;
        public readonly int step = step;
        public readonly string popupType = popupType;
        public readonly string prefabName = prefabName;
        public readonly string title = title;
        public readonly string message = message;
        public readonly string arrowType = arrowType;
        public readonly ArrowDirection arrowDirection = arrowDirection;
        public readonly bool isFinger = isFinger;
        public readonly Cell[] points = points;
        public readonly bool isMask = isMask;
        public readonly float maskSize = maskSize;
        public readonly bool isShowBg = isShowBg;
        public readonly float posY = posY;
        public readonly string itemId = itemId;
        public readonly float textSize = textSize;
    }

    /// <summary>Tells who knew a bubble that its rule has changed.</summary>
    public sealed record UpdateTutorial(string Title, string MessageHeader, string MessageDescription, string PrefabName, string ButtonText, float WindowHeight);
}
