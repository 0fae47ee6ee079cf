/*
 * Turns each atlas found into a build step whose callback bakes it with AtlasBaker. All is an
 * iterator: nothing happens, not even the check of names, until someone walks through it. That
 * check runs before the first step is handed out.
 */
using Orbolo.Content.Art;

namespace Orbolo.Content;

/// <summary>Finds all atlases of the game and makes a step of each.</summary>
static class AtlasSteps
{
    public static IEnumerable<Atlas> FindAll(string root) => FoundAttribute.All<Atlas>(root, new Icons(root)).Select(found => found.Made);

    public static IEnumerable<Step> All(string root)
    {
        var icons = new Icons(root);
        var atlases = FoundAttribute.All<Atlas>(root, icons).ToArray();
        CheckNames(atlases);
        var lobby = File.ReadLines(Path.Combine(root, "lobby-pictures.txt")).ToHashSet();
        foreach (var (atlas, file) in atlases)
        {
            // Icons that the atlas's file mentions by name count as sources of the step.
            var namedIcons = icons.Files.Where(icon => Code.Mentions(file, Path.GetFileNameWithoutExtension(icon)));
            var inLobby = atlas.Pictures.Select(picture => picture.Name).Where(lobby.Contains).ToHashSet();
            yield return new Step($"atlas {atlas.Name}", [.. atlas.Sources.Union(namedIcons)], folder =>
                AtlasBaker.Bake(atlas, inLobby, Path.Combine(folder, "atlases")))
            {
                // Bake lays lobby pictures on pages of their own, so their names belong to the
                // recipe: a change in the list changes it.
                Recipe = Code.RecipeOf(file, "Atlases/AtlasBaker.cs") + string.Join(' ', inLobby),
            };
        }
    }

    /// <summary>The game finds a picture by its name alone, so two features must not take the same.</summary>
    static void CheckNames((Atlas Atlas, string File)[] atlases)
    {
        var owners = new Dictionary<string, string>();
        // Atlases that repeat names on purpose are left out.
        foreach (var (atlas, file) in atlases.Where(found => !found.Atlas.RepeatsNames))
            foreach (var picture in atlas.Pictures)
                if (!owners.TryAdd(picture.Name, atlas.Name))
                    throw new ContentException(file, 1, $"\"{picture.Name}\" is in the atlases {owners[picture.Name]} and {atlas.Name}");
    }
}
