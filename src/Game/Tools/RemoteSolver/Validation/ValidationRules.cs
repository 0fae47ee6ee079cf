/*
 * Checks two fields of a level's raw text by searching it with regular expressions, without
 * parsing it as JSON. Each rule therefore sees the first match at whatever depth it stands. A
 * missing field passes, empty text gives a warning, and only an overlong author makes the result
 * invalid.
 */
using System.Text.RegularExpressions;

namespace ZelqPlatform.RemoteSolver;

/// <summary>Looks at the first "author" in the text.</summary>
[NonTryCatchable]
public sealed class LevelAutherValidationRule : IValidationRule
{
    /// <summary>
    /// The refusal's text repeats this number, so the two must change together.
    /// </summary>
    const int LongestName = 255;

    public string RuleName => "LevelAuthorValidation";

    public ValidationResult Validate(string? rawJson)
    {
        if (string.IsNullOrEmpty(rawJson))
            return ValidationResult.Warning("Raw JSON content is empty");
        // Without a match the group has length 0 and passes both checks; a name of spaces alone
        // matches and gives the warning.
        var author = Regex.Match(rawJson, @"""author""\s*:\s*""([^""]+)""").Groups[1];
        if (author.Success && string.IsNullOrWhiteSpace(author.Value))
            return ValidationResult.Warning("Author is empty or not provided");
        return author.Length > LongestName
            ? ValidationResult.Refusal("Author name cannot exceed 255 characters", ValidationLevel.Error)
            : new();
    }
}

/// <summary>Looks at the first "index" in the text.</summary>
[NonTryCatchable]
public sealed class LevelVersionValidationRule : IValidationRule
{
    const int HighestUsual = 1000;

    public string RuleName => "LevelVersionValidation";

    public ValidationResult Validate(string? rawJson)
    {
        if (string.IsNullOrEmpty(rawJson))
            return ValidationResult.Warning("Raw JSON content is empty");
        // Without a match the value is empty and TryParse refuses it. An index of 1000 passes,
        // 1001 gives the warning.
        var isUnusual = int.TryParse(Regex.Match(rawJson, @"""index""\s*:\s*(\d+)").Groups[1].Value, out var version)
            && version > HighestUsual;
        return isUnusual ? ValidationResult.Warning("Level version is unusually high, please verify") : new();
    }
}
