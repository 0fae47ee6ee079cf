namespace Orbolo;

/// <summary>The rank at the start of a row: a medal for the first places, a number for all others.</summary>
public class RankHolder : Component
{
    /// <summary>As a highest rank: every number is written out.</summary>
    public const int NoLimit = -1;

    /// <summary>The medals follow this picture of the texts.</summary>
    const int SpriteBeforeMedals = 6;

    static readonly string[] medals = ["list_medal_01", "list_medal_02", "list_medal_03"];

    [Bound] internal GameObject medalRoot = null!;
    [Bound] internal GameObject rankTextRoot = null!;
    [Bound] internal Image medalImage = null!;

    /// <summary>What lies on the medal of each place.</summary>
    [Bound] internal GameObject[] medalText = null!;

    [Bound] internal Label rankText = null!;

    /// <param name="max">Ranks beyond it read "1000+".</param>
    public ZelqResult SetRank(int rankValue, int max, int medalMaxRank)
    {
        if (!Validator.Validate(rankText != null, "RankHolder.SetRank :: rankText is null", out var result))
            return result;
        var hasMedal = rankValue >= 1 && rankValue <= medalMaxRank;
        medalRoot.SetActive(hasMedal);
        rankTextRoot.SetActive(!hasMedal);
        for (var i = 0; i < medals.Length; i++)
            medalText[i].SetActive(hasMedal && rankValue == i + 1);
        if (!hasMedal)
            WriteNumber(rankText, rankValue, max);
        else if (SpriteCacheWrapper.Get(medals.ElementAtOrDefault(rankValue - 1) ?? $"list_medal_{rankValue:D2}").Data is { } medal)
            medalImage.Sprite = medal;
        return ZelqResult.Success;
    }

    public ZelqResult Redraw(int rank, int max, bool showMedal) => WriteRank(rankText, rank, max, showMedal);

    /// <summary>A rank as a text alone, with its medal as a letter.</summary>
    public static ZelqResult WriteRank(Label label, int rank, int max, bool showMedal)
    {
        if (rank < 1)
            label.Text = "-";
        else if (showMedal && rank <= medals.Length)
            label.Text = $"<sprite={rank + SpriteBeforeMedals}>";
        else
            WriteNumber(label, rank, max);
        return ZelqResult.Success;
    }

    static void WriteNumber(Label label, int rank, int max)
    {
        if (max != NoLimit && rank > max)
            label.Text = $"{max}+";
        else
            label.SetNumber(rank);
    }
}
