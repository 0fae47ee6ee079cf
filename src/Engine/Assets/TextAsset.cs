using System.Text;

namespace Orbolo.Engine;

/// <summary>
/// A text from the folder "texts" of the content, such as the table
/// of a language. Its name is that of its file, without the ending.
/// </summary>
public sealed record TextAsset(string Name, string Text)
{
    internal static void Register() =>
        Assets.AddFiles("texts", ".json", (path, bytes) =>
            new TextAsset(path[(path.LastIndexOf('/') + 1)..], Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF')));

    public override string ToString() => Name;
}
