namespace Orbolo.Device;

public enum QuestionKind { Buttons, Number, Date }

/// <summary>Something that the device asks the player, outside the game's own screens.</summary>
/// <param name="Buttons">The first one is the positive one.</param>
/// <param name="Links">Texts that open a page while the question stays.</param>
public sealed record Question(QuestionKind Kind, string Title, string Message, string[] Buttons, (string Text, string Url)[] Links);

/// <param name="Button">Which button ended it; -1 when the player closed it without one.</param>
public readonly record struct Answer(int Button, int Number = 0, DateOnly Date = default);
