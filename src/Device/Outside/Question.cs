namespace Orbolo.Device;

public enum QuestionKind
{
    Buttons,
    Number,
    Date,

    /// <summary>Asks for a name and a pass phrase.</summary>
    SignIn,

    /// <summary>The title names the goods, which cost <see cref="Question.Price"/>.</summary>
    Purchase,

    /// <summary>A tip on play that ends by itself, with button 0, after <see cref="Question.Seconds"/>.</summary>
    Ad,

    /// <summary>A longer text that scrolls. Lines that begin with "## " are headings.</summary>
    Page,
}

/// <summary>Something that the device asks or shows the player, outside the game's own screens.</summary>
/// <param name="Buttons">The first one is the positive one.</param>
/// <param name="Links">Texts that open a page while the question stays.</param>
public sealed record Question(QuestionKind Kind, string Title, string Message, string[] Buttons, (string Text, string Url)[] Links)
{
    /// <summary>Stands on a dark pill at the top, and says which service this stands in for.</summary>
    public string Tag { get; init; } = "";

    public string Price { get; init; } = "";

    public float Seconds { get; init; }

    /// <summary>Watching the ad to its end earns something.</summary>
    public bool IsRewarded { get; init; }
}

/// <param name="Button">Which button ended it; -1 when the player closed it without one.</param>
/// <param name="Account">What was typed for a sign-in.</param>
public readonly record struct Answer(int Button, int Number = 0, DateOnly Date = default, Credentials? Account = null);

public sealed record Credentials(string Name, string PassPhrase)
{
    public override string ToString() => Name;
}
