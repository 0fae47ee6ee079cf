namespace Orbolo;

/// <summary>The buttons that start a video.</summary>
public static class VideoKit
{
    /// <summary>Grape, with the white play disc.</summary>
    public static CustomButton VideoButton(this Component parent, float width = 400, float height = 112, string text = "Watch") =>
        parent.Button(text, Tone.Purple, width, height, "video_disc");

    /// <summary>Stands in its place while there is no video: it looks off, but can be pressed to try again.</summary>
    public static CustomButton NoVideoButton(this Component parent, float width = 400, float height = 112)
    {
        var button = parent.VideoButton(width, height).Named("No video").Off();
        button.Get<Image>()!.Sprite = button.PressedSprite = button.DisabledSprite;
        button.normalFontMaterial = button.GetInChildren<Label>(includeInactive: true)!.Material =
            Assets.Load<Material>("MikadoBold_Normal_Gray_Outline_Shadow_Thick");
        return button;
    }
}
