using System.Text.Json;
using System.Text.Json.Serialization;

namespace Orbolo.Engine;

/// <summary>
/// What <c>atlases/NAME.atlas.json</c> holds: the pictures of one atlas and the pages they lie on.
/// Written by the content build, read by the engine.
/// <code>
/// { "name": "Kit",
///   "pages": [ { "file": "Kit-0.qoi", "width": 2048, "height": 1024 } ],
///   "pictures": [ { "name": "btn_green", "page": 0, "x": 4, "y": 4, "width": 120, "height": 150,
///                   "fullWidth": 128, "fullHeight": 160, "left": 4, "top": 6,
///                   "pivotX": 0.5, "pivotY": 0.5, "scale": 128, "border": [40, 48, 40, 44] } ] }
/// </code>
/// </summary>
/// <remarks>Pages are premultiplied RGBA in <see cref="Qoi"/> form, beside the JSON file. Pictures keep a gutter of 4 pixels.</remarks>
public sealed record AtlasFile(string Name, AtlasPage[] Pages, AtlasPicture[] Pictures)
{
    public static AtlasFile Read(Stream json) =>
        JsonSerializer.Deserialize(json, ContentJson.Default.AtlasFile) ?? throw new InvalidDataException("The atlas file is empty.");

    public void Write(Stream json) => JsonSerializer.Serialize(json, this, ContentJson.Default.AtlasFile);
}

public sealed record AtlasPage(string File, int Width, int Height);

/// <summary>One picture. All measures are pixels, counted from the upper left corner of the page or the picture.</summary>
/// <remarks>
/// The full size is what layout sees. Clear edges of it are trimmed away, and shadows and outlines may hang over it:
/// then <c>Left</c> or <c>Top</c> is negative, or the kept part ends beyond the full size. Both cases are drawn alike:
/// with s = layout units a pixel, the kept part runs from <c>rect.Left + Left * s</c> to
/// <c>rect.Right + (Left + Width - FullWidth) * s</c>, and the inner cuts of a stretched picture lie at <c>rect.Left + border * s</c>
/// and <c>rect.Right - border * s</c>. Where the rectangle is too small for two opposite borders, s shrinks for all four, so that
/// corners keep their shape.
/// </remarks>
/// <param name="Page">Index of the page.</param>
/// <param name="X">Where the kept part lies on its page, with <paramref name="Y"/>.</param>
/// <param name="Width">Size of the kept part.</param>
/// <param name="FullWidth">Size for layout. Pivot and border refer to it.</param>
/// <param name="Left">Where the kept part lies in the full picture, with <paramref name="Top"/>.</param>
/// <param name="PivotX">0 left to 1 right.</param>
/// <param name="PivotY">0 bottom to 1 top.</param>
/// <param name="Scale">Pixels in one world unit (64 layout units): usually 128, for bubble pictures 64.</param>
/// <param name="Border">The four edges that keep their size when the picture is stretched: left, bottom, right, top. Absent when it
/// isn't cut.</param>
public sealed record AtlasPicture(
    string Name, int Page, int X, int Y, int Width, int Height,
    int FullWidth, int FullHeight, int Left, int Top,
    float PivotX, float PivotY, float Scale, int[]? Border = null);

/// <summary>The JSON code of the content files, made at build time so that starting the game needs no reflection.</summary>
[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase,
    DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull)]
[JsonSerializable(typeof(AtlasFile))]
[JsonSerializable(typeof(FontFile))]
sealed partial class ContentJson : JsonSerializerContext;
