using Orbolo.Content;

namespace Orbolo.Tests;

public class TranslationTests
{
    /// <summary>Who only tries something out may do without.</summary>
    [Fact]
    public void Every_text_is_translated_and_every_translation_fits_its_text() =>
        Assert.Empty(Translations.Faults(Path.Combine(ContentSources.Folder, "texts")));
}
