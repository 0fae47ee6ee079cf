/*
 * Puts a season's pictures and decorations on screen by name and takes them off again, with no
 * state of its own: the caller keeps the object that AttachTemplate returns and passes it in next
 * time.
 */
namespace Orbolo.Merge;

/// <summary>A season's large pictures and decorations are held only while their screen is open.</summary>
public static class MergeSeasonAssets
{
    public static void ApplyImage(Image? picture, string? resourceName)
    {
        if (picture == null)
            return;
        var sprite = string.IsNullOrEmpty(resourceName) ? null : Sprites.Find(resourceName);
        if (sprite == null && !string.IsNullOrEmpty(resourceName))
            DebugWrapper.LogError("MergeSeasonAssets.ApplyImage - Resources/" + resourceName + " 없음");
        picture.SetSprite(sprite);
    }

    /// <summary>The engine frees a page once no picture refers to it.</summary>
    public static void ReleaseImage(Image? picture) => picture.Live()?.SetSprite(null);

    public static void ReleaseTemplate(GameObject? decoration) => EngineObject.Destroy(decoration);

    public static GameObject? AttachTemplate(Transform? slot, string? templateName, GameObject? current)
    {
        // MergeBanner comes here on its redraws, so a decoration that already bears the wanted
        // name is kept. Otherwise the old one is destroyed before the new name is looked at, and
        // an empty name leaves the slot bare.
        if (slot == null || current != null && current.Name == templateName)
            return current;
        ReleaseTemplate(current);
        if (string.IsNullOrEmpty(templateName))
            return null;
        var template = Templates.Get(templateName);
        if (template == null)
            DebugWrapper.LogError("MergeSeasonAssets.AttachTemplate - Resources/" + templateName + " 없음");
        return template?.Create(slot);
    }
}
