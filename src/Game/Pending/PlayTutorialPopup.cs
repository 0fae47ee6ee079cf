/*
 * Describes a tutorial step: what to point at, what to say and how it closes; Param only carries
 * these settings.
 */
namespace Orbolo;

/// <summary>Explains something on the board. It has no look yet.</summary>
public static class PlayTutorialPopup
{
    public enum TutorialType { UI = 0, InGame = 1 }

    public sealed class Param
    {
        public TutorialType type;
        /// <summary>
        /// Empty rather than null by default, so it can be looped over without a check.
        /// </summary>
        public GameObject[] targetObjs = [];
        public string message = "";
        public bool isOutSideClose, showTapToContinue, isShowArrow;
        public float tutorialIndicatorLocalY;
        public Transform? messageBoxTransform, arrowAnchorTransform;
        public Vector2 arrowOffset;
    }
}
