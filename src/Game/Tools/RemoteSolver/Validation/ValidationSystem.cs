/*
 * Runs raw text through a list of rules and gathers their findings in one result. Validate guards
 * the whole pass, while ValidateAllRules guards each rule, so one that throws becomes an error in
 * the result and the rest still run. Rules must be added beforehand and run in that order, which
 * is also the order of the messages. CreateValidationReport turns a result into readable text.
 */
using System.Text;
using Newtonsoft.Json;

namespace ZelqPlatform.RemoteSolver;

/// <summary>
/// The numbers rise with gravity, and ValidateAllRules compares them, so a new level must be placed
/// by its weight.
/// </summary>
public enum ValidationLevel { Valid = 0, Warning = 1, Error = 2, Critical = 3 }

public sealed class ValidationResult
{
    [JsonProperty("isValid")] public bool IsValid { get; set; } = true;
    [JsonProperty("errors")] public List<string> Errors { get; set; } = [];
    [JsonProperty("warnings")] public List<string> Warnings { get; set; } = [];
    [JsonProperty("level")] public ValidationLevel Level { get; set; }

    /// <summary>
    /// IsValid stays true: a warning alone doesn't fail a text.
    /// </summary>
    internal static ValidationResult Warning(string text) => new() { Warnings = [text], Level = ValidationLevel.Warning };

    internal static ValidationResult Refusal(string text, ValidationLevel level) =>
        new() { IsValid = false, Errors = [text], Level = level };
}

public interface IValidationRule
{
    string RuleName { get; }

    ValidationResult Validate(string? rawJson);
}

/// <summary>Holds the text that the level server sent against a list of rules. Without rules everything passes.</summary>
[NonTryCatchable]
public sealed class ValidationSystem
{
    readonly List<IValidationRule> rules = [];

    /// <summary>
    /// Null is ignored. A rule added twice runs twice, though its repeated messages are merged.
    /// </summary>
    public void AddValidationRule(IValidationRule? rule)
    {
        if (rule is not null)
            rules.Add(rule);
    }

    /// <summary>Never fails: a failure is a result too.</summary>
    public ValidationResult Validate(string? rawJson)
    {
        try
        {
            return ValidateAllRules(rawJson);
        }
        catch (Exception exception)
        {
            return ValidationResult.Refusal("Validation error: " + exception.Message, ValidationLevel.Critical);
        }
    }

    ValidationResult ValidateAllRules(string? rawJson)
    {
        var all = new ValidationResult();
        foreach (var rule in rules)
        {
            try
            {
                var result = rule.Validate(rawJson);
                // Once false, this stays false, whatever later rules return.
                all.IsValid &= result.IsValid;
                all.Errors.AddRange(result.Errors);
                all.Warnings.AddRange(result.Warnings);
                // Takes a rule's level only if it is graver: after Warning, a Valid result leaves
                // Warning in place.
                all.Level = result.Level > all.Level ? result.Level : all.Level;
            }
            catch (Exception exception)
            {
                all.IsValid = false;
                all.Level = ValidationLevel.Error;
                all.Errors.Add("Validation rule '" + rule.RuleName + "' failed: " + exception.Message);
            }
        }
        // Different rules can say the same thing. For empty text both level rules warn "Raw JSON
        // content is empty", which is then listed once.
        all.Errors = [.. all.Errors.Distinct()];
        all.Warnings = [.. all.Warnings.Distinct()];
        return all;
    }

    public string CreateValidationReport(ValidationResult? validationResult)
    {
        if (validationResult is null)
            return "No validation result available";
        var report = new StringBuilder()
            .AppendLine("Validation Status: " + (validationResult.IsValid ? "PASSED" : "FAILED"))
            .AppendLine($"Validation Level: {validationResult.Level}");
        List($"Errors ({validationResult.Errors.Count}):", validationResult.Errors);
        List($"Warnings ({validationResult.Warnings.Count}):", validationResult.Warnings);
        // Warnings alone leave the status at PASSED but suppress this line.
        if (validationResult is { IsValid: true, Errors: [], Warnings: [] })
            report.AppendLine().AppendLine("No issues found.");
        return report.ToString();

        // An empty list writes neither heading nor lines; the numbering starts at 1.
        void List(string heading, List<string> texts)
        {
            if (texts.Count > 0)
                report.AppendLine().AppendLine(heading);
            foreach (var (index, text) in texts.Index())
                report.AppendLine($"  {index + 1}. {text}");
        }
    }
}
