namespace Orbolo;

/// <summary>Popups that the lobby opens by name and that have no template yet. Their rows stay due until they have one.</summary>
static class UnbuiltPopups
{
    static readonly string[] Names =
    [
        "AlertPopup", "SaveYourProgressPopup",
    ];

    public static bool Contains(string name) => Names.Contains(name) && Templates.Get(name) is null;
}
