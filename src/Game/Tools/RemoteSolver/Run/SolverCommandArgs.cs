/*
 * Turns command line arguments of the form Key=Value into a struct, and the struct into the
 * dictionary that the solver is handed. Parse splits each argument and Take stores the value under
 * its key, so a later argument overwrites an earlier one with the same key. UploadResultsOnly is a
 * bare switch that steers RemoteSolverHelper and doesn't go into the dictionary.
 */
using System.Globalization;
using static ZelqPlatform.RemoteSolver.Constants;

namespace ZelqPlatform.RemoteSolver;

/// <summary>The options of a remote run.</summary>
[NonTryCatchable]
public record struct SolverCommandArgs
{
    /// <summary>
    /// Null when not given, but empty for "RepoId=", so test the texts for both.
    /// </summary>
    public string? RepoId;
    public string? Branch;
    public string? LevelIndicator;
    public string? SheetName;
    public string? Label;
    public string? Author;
    public bool WinNext;
    public int PlayCount;
    public float MoveMultiplier;
    public int BatchLevelCount;
    public int TimeInterval;
    public bool UploadResultsOnly;

    /// <summary>Passes over what it doesn't know.</summary>
    /// <exception cref="FormatException">A number is none.</exception>
    internal static SolverCommandArgs Parse(IEnumerable<string> arguments)
    {
        var parsed = new SolverCommandArgs();
        foreach (var argument in arguments)
        {
            // Apart from this switch, an argument needs exactly one equals sign: "PlayCount=3" is
            // taken, "PlayCount" is passed over.
            if (argument == PARAM_UPLOAD_RESULTS_KEY)
                parsed.UploadResultsOnly = true;
            else if (argument.Split('=') is [var key, var value])
                parsed.Take(key, value);
        }
        return parsed;
    }

    /// <summary>
    /// Changes the struct in place, so it has to be called on the variable itself; on a copy the
    /// value would be lost. Keys are case-sensitive.
    /// </summary>
    void Take(string key, string value)
    {
        switch (key)
        {
            case PARAM_REPO_ID_KEY:
                RepoId = value;
                break;
            case PARAM_BRANCH_KEY:
                Branch = value;
                break;
            case PARAM_LEVEL_INDICATOR_KEY:
                LevelIndicator = value;
                break;
            case PARAM_SHEET_NAME_KEY:
                SheetName = value;
                break;
            case PARAM_LABEL_KEY:
                Label = value;
                break;
            case PARAM_AUTHOR_KEY:
                Author = value;
                break;
            case PARAM_WIN_NEXT_KEY:
                // "Y" and "Yes" count in any case; all else, "true" and "1" included, means no.
                WinNext = value.ToLowerInvariant() is "y" or "yes";
                break;
            case PARAM_PLAY_COUNT_KEY:
                PlayCount = Number();
                break;
            case PARAM_MOVE_MULTIPLIER_KEY:
                MoveMultiplier = ZelqModule.CheatPad.MoveMultiplier.Parse(value);
                break;
            case PARAM_BATCH_LEVEL_COUNT_KEY:
                BatchLevelCount = Number();
                break;
            case PARAM_TIME_INTERVAL_KEY:
                TimeInterval = Number();
                break;
        }

        // Parses the same under any system language. "3.5", an empty value and a number too big
        // for an int throw.
        int Number() => int.TryParse(value, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"{key} \"{value}\" is no whole number.");
    }

    /// <summary>
    /// Each key is present even when its option wasn't given, with null, false or 0. Values keep
    /// their field's type, and DerivedRemoteSolverHandler tests for float, int and bool, so a
    /// changed type here would make it fall back to its default.
    /// </summary>
    public readonly Dictionary<string, object?> ToDictionary() => new()
    {
        [PARAM_REPO_ID_KEY] = RepoId,
        [PARAM_BRANCH_KEY] = Branch,
        [PARAM_LEVEL_INDICATOR_KEY] = LevelIndicator,
        [PARAM_SHEET_NAME_KEY] = SheetName,
        [PARAM_LABEL_KEY] = Label,
        [PARAM_AUTHOR_KEY] = Author,
        [PARAM_WIN_NEXT_KEY] = WinNext,
        [PARAM_PLAY_COUNT_KEY] = PlayCount,
        [PARAM_MOVE_MULTIPLIER_KEY] = MoveMultiplier,
        [PARAM_BATCH_LEVEL_COUNT_KEY] = BatchLevelCount,
        [PARAM_TIME_INTERVAL_KEY] = TimeInterval,
    };
}
