/*
 * Checks that SheetTexts.Get looks a text up with its number replaced by {0} and puts the number
 * back into the translation: "14,000 Coins" is found as "{0} Coins".
 */
namespace Orbolo.Tests;

public sealed class SheetTextsTests : IDisposable
{
    /// <summary>
    /// The table is static, so the one found before a test is kept here and put back by Dispose,
    /// lest later tests speak German.
    /// </summary>
    readonly Func<string, string?>? before = SheetTexts.Table;

    public void Dispose() => SheetTexts.Table = before;

    [Theory]
    [InlineData("Close", "Schließen")]
    [InlineData("14,000 Coins", "14,000 Münzen")]
    [InlineData("Clear level 3.", "Schaffe Level 3.")]
    [InlineData("Unknown words 7", "Unknown words 7")]
    public void Sheets_speak_the_language_of_the_game_and_keep_their_numbers(string english, string german)
    {
        var texts =
            new Dictionary<string, string>
            {
                ["Close"] = "Schließen",
                ["{0} Coins"] = "{0} Münzen",
                ["Clear level {0}."] = "Schaffe Level {0}.",
            };
        // Gives null for an unknown text, upon which Get returns the English unchanged.
        SheetTexts.Table = texts.GetValueOrDefault;
        Assert.Equal(german, SheetTexts.Get(english));
    }
}
