/*
 * Turns badge, grade, pack and set numbers into sprite names, tints and materials, and puts them
 * on images and labels. A badge index outside the catalog gives an empty name, Find turns that
 * into no sprite, and ApplySprite then disables the image, so the result is a blank picture and
 * not an exception. Label materials and the names already warned about are kept in static
 * collections shared by all callers. CollectionBadgeLayout works apart from this and splits a
 * number of badges into rows and columns.
 */
namespace Orbolo;

/// <summary>The names and colours of the album's pictures.</summary>
public static class CollectionBadgeArt
{
    public const string CurrencyStarSpriteName = "obj_star_large", StarBoxSpriteName = "icon_chest_collection_01";

    /// <summary>By pack grade.</summary>
    public static readonly string[] PackColors = ["blue", "green", "pink", "orange", "purple"];

    public static readonly Dictionary<string, Tint> RibbonColors = new()
    {
        ["purple"] = Tint.Bytes(149, 15, 226),
        ["yellow"] = Tint.Bytes(255, 156, 0),
        ["blue"] = Tint.Bytes(0, 162, 255),
        ["deepblue"] = Tint.Bytes(0, 94, 234),
        ["red"] = Tint.Bytes(226, 0, 0),
        ["green"] = Tint.Bytes(0, 178, 17),
    };

    /// <summary>
    /// Indexed by the number of the grade, so a grade outside 0 to 6 throws. Grades 3 and 4 share
    /// four stars, and 5 and 6 share five.
    /// </summary>
    static readonly int[] starCounts = [1, 2, 3, 4, 4, 5, 5];
    static readonly Dictionary<string, Material> labelMaterials = [];
    static readonly HashSet<string> warnedMissing = [];
    static Material? grayscaleMaterial;

    public static Material? GrayscaleMaterial => grayscaleMaterial ??= Assets.Load<Material>("GrayscaleUI");

    public static int Count => CollectionSeasonContext.Catalog?.Count ?? 0;

    public static string BackSpriteName(CollectionBadgeGrade grade) => grade.IsGold() ? "img_badge_gold_back" : "img_badge_silver_back";

    public static string BackSprite02Name(CollectionBadgeGrade grade) =>
        grade.IsGold() ? "img_badge_gold_back_02" : "img_badge_silver_back_02";

    public static string FrameSpriteName(CollectionBadgeGrade grade) => grade.IsGold() ? "obj_gold_badge" : "obj_silver_badge";

    public static string EmptyFrameSpriteName(CollectionBadgeGrade grade) =>
        grade.IsGold() ? "obj_gold_badge_empty" : "obj_silver_badge_empty";

    public static int StarCount(CollectionBadgeGrade grade) => starCounts[(int)grade];

    public static string StarSpriteName(CollectionBadgeGrade grade) => "obj_star_" + StarCount(grade);

    /// <summary>
    /// A grade the enum does not define gives an empty name; each defined one needs an entry in
    /// PackColors. Grade 1 with "icon_badgepack_" gives "icon_badgepack_green".
    /// </summary>
    public static string PackSpriteName(string prefix, CollectionPackGrade grade) =>
        Enum.IsDefined(grade) ? prefix + PackColors[(int)grade] : "";

    public static string PackBodySpriteName(CollectionPackGrade grade) => PackSpriteName("obj_badgepack_body_", grade);

    public static string PackLidSpriteName(CollectionPackGrade grade) => PackSpriteName("obj_badgepack_lid_", grade);

    public static string PackIconSpriteName(CollectionPackGrade grade) => PackSpriteName("icon_badgepack_", grade);

    public static string SpriteName(int badgeIndex) => Row(badgeIndex).SpriteName ?? "";

    public static string DisplayNameKey(int badgeIndex) => Row(badgeIndex).NameKey ?? "";

    public static string SetThemeKey(int setIndex) => CollectionSeasonContext.Catalog?.SetToken(setIndex) ?? "";

    public static string SetDisplayNameKey(int setIndex) => Capital(SetThemeKey(setIndex));

    public static string SetIconSpriteName(int setIndex) => "icon_" + SetThemeKey(setIndex);

    public static string SetColorName(int setIndex) =>
        CollectionSeasonContext.Ensure()?.TryGetSetColor(SetThemeKey(setIndex), out var name) == true ? name : "";

    public static Tint SetRibbonColor(int setIndex) => RibbonColors.GetValueOrDefault(SetColorName(setIndex), Tint.White);

    public static string SetLabelMaterialName(int setIndex) => SetColorName(setIndex) switch
    {
        "" => "",
        "deepblue" => "MikadoBold_Normal_Blue_Outline_Shadow_Thin",
        var colour => $"MikadoBold_Normal_{Capital(colour)}_Outline_Shadow_Thin",
    };

    public static Material? SetLabelMaterial(int setIndex)
    {
        var name = SetLabelMaterialName(setIndex);
        // Only a material that was found is kept, so a failed load is tried again at the next
        // call.
        if (name.Length > 0 && !labelMaterials.ContainsKey(name) && Assets.Load<Material>(name) is { } material)
            labelMaterials[name] = material;
        return labelMaterials.GetValueOrDefault(name);
    }

    public static string SetPopupBackgroundSpriteName(int setIndex) =>
        SetColorName(setIndex) is { Length: > 0 } colour ? "bg_setpopup_" + colour : "";

    /// <summary>A badge's ribbon and name take the colour of its set.</summary>
    public static void ApplyNameRibbon(Image ribbon, Label nameText, int badgeIndex)
    {
        // Badges are numbered set after set, so whole division gives the set: with 9 to a set,
        // badge 20 would be in set 2.
        var set = badgeIndex / CollectionUserData.BadgesPerSet;
        ribbon.Color = SetRibbonColor(set);
        // Without a material the label keeps the one it had, so a caller that uses its label again
        // has to clear it first.
        if (SetLabelMaterial(set) is { } material)
            nameText.Material = material;
    }

    /// <summary>Without that picture the image shows nothing.</summary>
    public static void ApplySprite(Image image, string? spriteName)
    {
        image.Sprite = Find(spriteName);
        image.Enabled = image.Sprite is not null;
    }

    public static Sprite? Find(string? spriteName)
    {
        if (string.IsNullOrEmpty(spriteName))
            return null;
        var sprite = SpriteCacheHelper.Get(spriteName);
        // The sprite may be missing only because no atlas is loaded yet, so loading is asked for
        // and the lookup made once more.
        if (sprite is null && !CollectionArtAtlas.AnyLoaded)
        {
            CollectionArtAtlas.EnsureLoaded();
            sprite = SpriteCacheHelper.Get(spriteName);
        }
        // Add is false for a name already in the set, so each missing name is logged once.
        if (sprite is null && warnedMissing.Add(spriteName))
            DebugWrapper.LogWarning(
                "CollectionBadgeArt::그림을 못 찾았다 — " + spriteName + (CollectionArtAtlas.AnyLoaded ? " (아틀라스는 올라와 있다)" : " (아틀라스가 없다)"));
        return sprite;
    }

    public static Image?[] CacheStarImages(GameObject[] stars) => Array.ConvertAll(stars, static arch => arch.Live()?.Get<Image>());

    /// <param name="stars">The arches of one, two and more stars.</param>
    public static void ShowStarArch(GameObject[] stars, int count, bool gray, Image?[]? images = null)
    {
        images ??= CacheStarImages(stars);
        for (var i = 0; i < stars.Length; i++)
        {
            // Index i stands for i + 1 stars: a count of 3 shows index 2, and 0 or a count above
            // the length shows none.
            stars[i].SetActive(i == count - 1);
            images[i].Live()?.Material = gray ? GrayscaleMaterial : null;
        }
    }

    static CollectionBadgeDefinition Row(int badgeIndex) =>
        badgeIndex >= 0 && badgeIndex < Count ? CollectionSeasonContext.Catalog!.Get(badgeIndex) : default;

    static string Capital(string word) => CollectionSeasonRegistryValidator.SetDisplayNameKey(word);
}

/// <summary>The rows in which the badges of a pack lie.</summary>
public static class CollectionBadgeLayout
{
    /// <summary>
    /// Four badges make two rows of two; other counts use up to three columns, so 5 gives rows of 3
    /// and 2. A count of 0 gives 0 columns, which is why RowOf and ColumnOf check the count before
    /// they divide.
    /// </summary>
    public static int ColumnsFor(int badgeCount) => badgeCount == 4 ? 2 : Math.Clamp(badgeCount, 0, 3);

    public static int RowsFor(int badgeCount) => badgeCount < 1 ? 0 : RowOf(badgeCount - 1, badgeCount) + 1;

    public static int RowOf(int slotIndex, int badgeCount) => slotIndex < 0 || badgeCount < 1 ? 0 : slotIndex / ColumnsFor(badgeCount);

    public static int ColumnOf(int slotIndex, int badgeCount) => slotIndex < 0 || badgeCount < 1 ? 0 : slotIndex % ColumnsFor(badgeCount);

    /// <summary>
    /// What is left after the rows above, held between 0 and a full row: of 5 badges, row 1 has 5 -
    /// 3 = 2 and row 2 has 0.
    /// </summary>
    public static int CountInRow(int row, int badgeCount) =>
        row < 0 ? 0 : Math.Clamp(badgeCount - row * ColumnsFor(badgeCount), 0, ColumnsFor(badgeCount));
}
