namespace Orbolo;

partial class LevelValidator
{
    /// <summary>What the rules over a run of levels remember. To be reset before each run.</summary>
    public static class ConsecutiveValidationState
    {
        /// <summary>The last level of the quiet time after a tutorial.</summary>
        public static int GracePeriodEndLevel;

        // Runs of levels, each with its numbers.
        public static readonly Dictionary<string, Queue<int>> UnusedBlockerWindows = [];
        public static readonly Dictionary<string, Queue<int>> SameBlockerWindows = [];
        public static readonly Dictionary<BubbleColor, Queue<int>> UnusedColorWindows = [];
        public static readonly Dictionary<BubbleColor, Queue<int>> SameColorWindows = [];
        public static readonly Queue<int> HardLevelWindow = [];

        // The last so many levels, each with whether it is of the kind that is counted.
        public static readonly Queue<(int Level, bool IsMet)> OneColorIn40Window = [];
        public static readonly Queue<(int Level, bool IsMet)> TwoColorIn20Window = [];
        public static readonly Queue<(int Level, bool IsMet)> ThreeColorIn20Window = [];
        public static readonly Queue<(int Level, bool IsMet)> FourColorIn20Window = [];
        public static readonly Queue<(int Level, bool IsMet)> FiveColorIn20Window = [];
        public static readonly Queue<(int Level, bool IsMet)> HardIn3Window = [];

        public static void Reset()
        {
            GracePeriodEndLevel = 0;
            UnusedBlockerWindows.Clear();
            SameBlockerWindows.Clear();
            UnusedColorWindows.Clear();
            SameColorWindows.Clear();
            HardLevelWindow.Clear();
            foreach (var window in new[]
            {
                OneColorIn40Window, TwoColorIn20Window, ThreeColorIn20Window, FourColorIn20Window, FiveColorIn20Window, HardIn3Window,
            })
                window.Clear();
        }
    }
}
