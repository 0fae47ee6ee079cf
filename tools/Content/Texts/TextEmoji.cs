using Orbolo.Content.Art;

namespace Orbolo.Content;

/// <summary>No font has emoji, so those of our texts and those that people send most are pictures.</summary>
static class TextEmoji
{
    [Found]
    public static Atlas Make(string root, Icons icons)
    {
        var list = Path.Combine(root, "emoji", "in-texts.txt");
        var pictures = File.ReadAllLines(list).Distinct()
            .Select(code => new Picture("emoji_" + code, 40, 40, canvas => icons.Draw(canvas, code, 20, 20, 40, shadow: 0)));
        return new("TextEmoji", pictures) { Sources = [list] };
    }
}
