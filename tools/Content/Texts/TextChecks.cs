namespace Orbolo.Content;

/// <summary>What must hold for every wording.</summary>
static class TextChecks
{
    public static void Check(TextLine line, TextLine? english)
    {
        if (english == null) throw line.Fault($"English has no key \"{line.Key}\"");
        if (line.Text.Length == 0) throw line.Fault($"the text of \"{line.Key}\" is empty");
    }
}
