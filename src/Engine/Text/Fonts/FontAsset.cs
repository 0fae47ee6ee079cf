using System.Collections.ObjectModel;

namespace Orbolo.Engine;

/// <summary>
/// A typeface with the fonts that help out where it has no glyph. Texts share it: a change of its fallbacks shows in all
/// of them at once.
/// </summary>
public sealed class FontAsset
{
    static FontAsset? standard;
    FontFace? face;
    readonly string? twin;
    FallbackList? fallbacks;
    readonly string[] fallbackNames = [];

    FontAsset(string name, FontFace? face, string[] fallbackNames, string? twin = null) =>
        (Name, this.face, this.fallbackNames, this.twin) = (name, face, fallbackNames, twin);

    public string Name { get; set; }

    /// <summary>Asked in their order. May be changed at any time.</summary>
    public Collection<FontAsset> Fallbacks
    {
        get
        {
            if (fallbacks is not null)
                return fallbacks;
            fallbacks = new();
            foreach (var name in fallbackNames)
                if (Assets.Load<FontAsset>(name) is { } font && !ReferenceEquals(font, this))
                    fallbacks.Add(font);
            return fallbacks;
        }
    }

    /// <summary>What texts without a font of their own use.</summary>
    public static FontAsset Default
    {
        get => standard ??= Assets.Load<FontAsset>(DefaultName) ?? Missing();
        set
        {
            standard = value;
            Version++;
        }
    }

    public const string DefaultName = "Baloo2-Bold";

    /// <summary>Changes when texts have to look again which glyphs they get.</summary>
    public static int Version { get; private set; }

    internal FontFace? Face => face ??= twin is null ? null : Assets.Load<FontAsset>(twin)?.Face;

    /// <summary>A typeface straight from a TTF or OTF file.</summary>
    public static FontAsset FromFile(string path) => new(Path.GetFileNameWithoutExtension(path), new FontFace(path, null, ""), []);

    /// <summary>The same typeface with a list of fallbacks of its own.</summary>
    public FontAsset Copy(string name)
    {
        var copy = new FontAsset(name, Face, []) { fallbacks = new() };
        foreach (var font in Fallbacks)
            copy.fallbacks.Add(font);
        return copy;
    }

    public bool HasGlyph(int character, bool withFallbacks = true)
    {
        if (Face?.HasGlyph(character) == true)
            return true;
        if (!withFallbacks)
            return false;
        var fonts = new List<FontAsset>();
        AddHelpers(fonts);
        return fonts.Exists(font => font.Face!.HasGlyph(character));
    }

    /// <summary>Its fallbacks, then those that these have themselves. The list may hold the font already.</summary>
    internal void AddHelpers(List<FontAsset> fonts)
    {
        AddFallbacks(fonts);
        for (var i = 0; i < Fallbacks.Count; i++)
            Fallbacks[i].AddFallbacks(fonts);
    }

    void AddFallbacks(List<FontAsset> fonts)
    {
        for (var i = 0; i < Fallbacks.Count; i++)
            if (Fallbacks[i].Face is not null && !fonts.Contains(Fallbacks[i]))
                fonts.Add(Fallbacks[i]);
    }

    internal static FontAsset Read(string path, byte[] json)
    {
        var file = FontFile.Read(new MemoryStream(json));
        if (!Path.HasExtension(file.Face))
            return new(file.Name, null, file.Fallbacks, twin: file.Face);
        var folder = Path.Combine(Storage.ContentFolder, "fonts", Path.GetDirectoryName(path) ?? "");
        return new(file.Name, new FontFace(Path.Combine(folder, file.Face), file, folder), file.Fallbacks);
    }

    static FontAsset Missing()
    {
        EngineLog.Warning($"There is no font \"{DefaultName}\" in {Storage.ContentFolder}; texts show boxes. Build the content.");
        return new("(missing)", null, []);
    }

    internal static void Reset()
    {
        standard = null;
        Version++;
        // A font that was read again would put its glyphs onto their page once more.
        Assets.AddFiles("fonts", ".font.json", Read, isKept: true);
    }

    public override string ToString() => Name;

    sealed class FallbackList : Collection<FontAsset>
    {
        protected override void InsertItem(int index, FontAsset item)
        {
            base.InsertItem(index, item);
            Version++;
        }
        protected override void SetItem(int index, FontAsset item)
        {
            base.SetItem(index, item);
            Version++;
        }
        protected override void RemoveItem(int index)
        {
            base.RemoveItem(index);
            Version++;
        }
        protected override void ClearItems()
        {
            base.ClearItems();
            Version++;
        }
    }
}
