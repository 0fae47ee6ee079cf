namespace ZelqModule.Glimmet;

public static partial class Glimmet
{
    /// <summary>For which colours a bubble counts.</summary>
    public enum BubbleColorCase
    {
        /// <summary>For every shot.</summary>
        SAME = 0,

        /// <summary>For none.</summary>
        DIFFERENT = 1,

        /// <summary>For its own.</summary>
        UNIQUE = 2,
    }

    /// <summary>How far a group reaches through a bubble. Only without limit it goes on.</summary>
    public enum RecognitionRange
    {
        NEIGHBOR_1 = 0,
        NEIGHBOR_2 = 1,
        NO_LIMIT = 2,
    }

    /// <summary>What a bubble takes along.</summary>
    public enum ExplodeRange
    {
        ALONE = 0,
        EXPLODE_1 = 1,
        EXPLODE_2 = 2,
        EXPLODE_3 = 3,
        HORIZONTAL_1 = 4,
        LEFT_UP = 5,
        RIGHT_UP = 6,
    }

    /// <summary>What a type of bubble is worth to the search.</summary>
    public class BubblePriority
    {
        public int type;
        public string typeName = "";
        public int color;

        /// <summary>Points for a match, by the hits that the bubble has left.</summary>
        public List<int> matchScoreByLife = [];

        /// <summary>Points for a mere touch.</summary>
        public List<int> nonMatchScoreByLife = [];

        /// <summary>The first entry counts for each one that falls.</summary>
        public List<int> dropScore = [];

        public BubbleColorCase colorCase;
        public RecognitionRange recognitionRange;
        public ExplodeRange explodeRange;

        public int GetAdditionalPoint(bool isMatch, bool isSameColor, int life, bool isNeighbor)
        {
            var index = life >= 0 && life < matchScoreByLife.Count && life < nonMatchScoreByLife.Count ? life : 0;
            return isMatch
                ? matchScoreByLife[index]
                : nonMatchScoreByLife[index] + (isSameColor ? GlimmetConfiguration.Instance!.bubbleScoreWithSameColorNonMatch : 0);
        }
    }

    /// <summary>A bubble that every shot beside it matches.</summary>
    public class BubbleOnMatchByShooter
    {
        public int bubbleType;

        /// <summary>Negative for any.</summary>
        public int bubbleColor;
    }
}
