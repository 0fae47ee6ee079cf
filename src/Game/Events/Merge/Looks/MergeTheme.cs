/*
 * Gives the board its pictures, names, colours and sounds as one theme object. Current follows the
 * theme key of MergeManager and calls Load when it changes; Load takes the seasonal theme from
 * MergeLooks and, if HasMissing finds a gap, fills a copy from the base theme. The getters then
 * look up by object kind and tier, and the sound getters end in a default name. Readers share the
 * one object in Current until the key changes or Release drops it, after which the next read loads
 * anew.
 */
namespace Orbolo.Merge;

/// <summary>The pictures, colours and sounds of the board and its popups. A seasonal theme takes what it lacks from the base one.</summary>
public sealed class MergeTheme
{
    public const string BaseName = "MergeTheme", SoundFolder = "merge/";
    public const string GeneratorObjectFallbackSound = "common_button", DefaultGeneratorSound = "generator_item_appear";

    static MergeTheme? current;
    static string? currentKey;

    public string passName = "Farmer Pass", collectionTitleA = "Field Favorites", collectionTitleB = "Chicken Life";

    public string?[]? namesA =
        [
            "Seed", "Sprout", "Seedling", "Blueberry", "Strawberry", "Potato",
            "Tomato", "Carrot", "Corn Cob", "Broccoli", "Cabbage", "Pumpkin",
        ];

    public string?[]? namesB = ["Egg", "Nest", "Hatching Egg", "Chick", "Hen", "Rooster"];
    public Sprite?[]? spritesA, spritesALock, spritesB, spritesC, spritesD;
    /// <summary>
    /// The entries start out null, which makes GetMergeSound use the numbered default for that
    /// tier.
    /// </summary>
    public string?[] mergeSoundsA = new string[MergeConfig.MaxTierA], mergeSoundsB = new string[MergeConfig.MaxTierB];
    public string generatorSpawnSoundA = "", generatorLastSoundA = "", generatorSpawnSoundB = "", generatorLastSoundB = "";
    public Sprite? tileSprite, tileHalfSprite, crownSprite;
    public Tint tileColorEven = Tint.Bytes(223, 169, 114), tileColorOdd = Tint.Bytes(239, 190, 126),
        backgroundColor = Tint.Bytes(247, 210, 145);
    public Sprite? generatorIcon, collectionIcon, passIcon, bundleIcon;
    public Tint crackEffectColor = Tint.White;
    public Sprite? boardBgSprite, bottomBarSprite, progressBgSprite;

    /// <summary>Hue, saturation and lightness.</summary>
    public Vector3 timerHueValue;

    public string timerFontColor = "Red";
    public string passIllustImage = "", bundleIllustImage = "", bundleBannerImage = "", topTemplate = "", topBgImage = "";
    public string passDecoFrontTemplate = "", passDecoBackTemplate = "";
    public string bundleTitle = "Daily {0}", bundleDesc = "Get {0} {1} instantly\nwith this pack!";
    public Tint bundleTitleColor = Tint.White, bundleDescColor = Tint.Bytes(0, 54, 116);
    public string bundleDescFontColor = "";

    internal bool isRuntimeCopy;

    public static MergeTheme Current
    {
        get
        {
            var key = MergeManager.Instance.CurrentThemeKey;
            if (current == null || key != currentKey)
            {
                current = Load(key);
                currentKey = key;
            }
            return current!;
        }
    }

    public static void Release()
    {
        current = null;
        currentKey = null;
    }

    /// <summary>
    /// An empty key goes straight to the base, and an unknown one ends there too, without an error;
    /// the error is logged only when the base itself can't be loaded.
    /// </summary>
    public static MergeTheme? Load(string? key)
    {
        var seasonal = string.IsNullOrEmpty(key) ? null : MergeLooks.LoadTheme("MergeTheme_" + key);
        if (seasonal?.HasMissing() == true)
        {
            // The filling goes into a copy, leaving the loaded theme as it was. The copy is
            // shallow and shares its arrays, so this holds only as long as Fill builds new arrays
            // instead of writing into old ones.
            seasonal = (MergeTheme)seasonal.MemberwiseClone();
            seasonal.isRuntimeCopy = true;
            seasonal.FillMissingFrom(MergeLooks.LoadTheme(BaseName));
        }
        var theme = seasonal ?? MergeLooks.LoadTheme(BaseName);
        if (theme == null)
            DebugWrapper.LogError("MergeTheme.Load - Resources/MergeTheme 없음");
        return theme;
    }

    /// <summary>
    /// The number is one below the tier: a merge that yields tier 5 plays "merge/merge4".
    /// </summary>
    public static string DefaultMergeSound(int mergedTier) => string.Format("{0}merge{1}", SoundFolder, mergedTier - 1);

    /// <summary>
    /// A null or empty array counts as missing as a whole, and a single null or "" entry is enough
    /// too.
    /// </summary>
    public static bool AnyMissing<T>(T?[]? all) where T : class => all is null or [] || Array.Exists(all, IsMissing);

    public static T? At<T>(T?[]? all, int index) where T : class => all?.ElementAtOrDefault(index);

    public static T?[]? Fill<T>(T?[]? own, T?[]? from) where T : class
    {
        // A complete array must also be at least as long as the base's to be kept as it is.
        // AnyMissing is true for null, so own isn't null where its length is read.
        if (from == null || !AnyMissing(own) && own!.Length >= from.Length)
            return own;
        var length = Math.Max(own?.Length ?? 0, from.Length);
        // Goes by position: ["Seed", null] filled from ["Seed", "Sprout", "Seedling"] gives
        // "Seed", "Sprout", "Seedling". Entries past the end of the base array stay as they are,
        // even when null.
        return [.. Enumerable.Range(0, length).Select(i => IsMissing(At(own, i)) && i < from.Length ? from[i] : At(own, i))];
    }

    /// <summary>
    /// Tiers start at 1, arrays at 0. A tier outside the chain, 0 included, gives null rather than
    /// an exception.
    /// </summary>
    public Sprite? GetSprite(MergeObjectId id) => At(id.kind switch
    {
        MergeKind.A => spritesA,
        MergeKind.B => spritesB,
        MergeKind.C => spritesC,
        MergeKind.D => spritesD,
        _ => null,
    }, id.tier - 1);

    /// <summary>
    /// Just kind A has locked pictures; the other kinds, and a tier without one, show the open
    /// picture.
    /// </summary>
    public Sprite? GetLockSprite(MergeObjectId id) => (id.kind == MergeKind.A ? At(spritesALock, id.tier - 1) : null) ?? GetSprite(id);

    public string GetMergeSound(MergeObjectId merged) => Or(merged.kind switch
    {
        MergeKind.A => At(mergeSoundsA, merged.tier - 1),
        MergeKind.B => At(mergeSoundsB, merged.tier - 1),
        _ => null,
    }, DefaultMergeSound(merged.tier));

    public string GetGeneratorObjectSound(MergeObjectId generator, bool last) => Or(generator.kind switch
    {
        MergeKind.A => last ? generatorLastSoundA : generatorSpawnSoundA,
        MergeKind.B => last ? generatorLastSoundB : generatorSpawnSoundB,
        _ => null,
    }, GeneratorObjectFallbackSound);

    /// <summary>
    /// Decides whether Load fills the theme at all. The names of the objects aren't looked at, so a
    /// gap in them alone triggers no filling, though FillMissingFrom does close it once something
    /// else is missing. The seasonal looks leave out spritesB, for one, and so get filled.
    /// </summary>
    public bool HasMissing() =>
        AnyMissing([passName, collectionTitleA, collectionTitleB, bundleTitle, bundleDesc])
        || AnyMissing([passIllustImage, bundleIllustImage, bundleBannerImage, topTemplate, topBgImage])
        || Array.Exists([spritesA, spritesALock, spritesB, spritesC, spritesD], static chain => AnyMissing(chain))
        || AnyMissing([tileSprite, tileHalfSprite, crownSprite, generatorIcon, collectionIcon, passIcon, bundleIcon])
        || AnyMissing([boardBgSprite, bottomBarSprite, progressBgSprite]);

    /// <summary>Sounds, colours and the pass's decorations are never taken over.</summary>
    public void FillMissingFrom(MergeTheme? from)
    {
        if (from == null)
            return;
        passName = Or(passName, from.passName);
        collectionTitleA = Or(collectionTitleA, from.collectionTitleA);
        collectionTitleB = Or(collectionTitleB, from.collectionTitleB);
        namesA = Fill(namesA, from.namesA);
        namesB = Fill(namesB, from.namesB);
        spritesA = Fill(spritesA, from.spritesA);
        spritesALock = Fill(spritesALock, from.spritesALock);
        spritesB = Fill(spritesB, from.spritesB);
        spritesC = Fill(spritesC, from.spritesC);
        spritesD = Fill(spritesD, from.spritesD);
        tileSprite ??= from.tileSprite;
        tileHalfSprite ??= from.tileHalfSprite;
        crownSprite ??= from.crownSprite;
        generatorIcon ??= from.generatorIcon;
        collectionIcon ??= from.collectionIcon;
        passIcon ??= from.passIcon;
        bundleIcon ??= from.bundleIcon;
        boardBgSprite ??= from.boardBgSprite;
        bottomBarSprite ??= from.bottomBarSprite;
        progressBgSprite ??= from.progressBgSprite;
        passIllustImage = Or(passIllustImage, from.passIllustImage);
        bundleIllustImage = Or(bundleIllustImage, from.bundleIllustImage);
        bundleBannerImage = Or(bundleBannerImage, from.bundleBannerImage);
        topTemplate = Or(topTemplate, from.topTemplate);
        topBgImage = Or(topBgImage, from.topBgImage);
        bundleTitle = Or(bundleTitle, from.bundleTitle);
        bundleDesc = Or(bundleDesc, from.bundleDesc);
    }

    static bool IsMissing<T>(T? value) where T : class => value is null or "";

    static string Or(string? own, string fallback) => string.IsNullOrEmpty(own) ? fallback : own;
}
