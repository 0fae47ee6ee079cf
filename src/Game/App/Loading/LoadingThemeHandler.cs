/*
 * Picks the look of the loading screen and the list of its changing texts. OnCreate applies the
 * season's pictures, if a season runs; OnEnable covers the screen and starts ChangeThemeAsync,
 * which hands over the texts and lifts the cover. The loading body calls PlaySwitchProgressText,
 * which waits for that task before the texts begin to change. OnDestroy notes the textures in a
 * static list that outlives the component, and UnloadReleasedTextures empties it after the scene
 * has gone.
 */
namespace Orbolo;

/// <summary>Dresses the loading screen for the season, and gives it the texts that change while the game loads.</summary>
public class LoadingThemeHandler : Component
{
    /// <summary>
    /// Seasons show from this number on: 49 cleared levels keep the normal look, 50 may get a
    /// season.
    /// </summary>
    const int SeasonsFromLevel = 50;

    /// <summary>Waiting to be unloaded once the loading scene is gone.</summary>
    static readonly List<Texture> releasedTextures = [];

    /// <summary>
    /// Null stands for the normal look: too few levels, no running season, or a season whose data
    /// wasn't found.
    /// </summary>
    LoadingSeasonalData? currentTheme;
    [Bound] internal Transform loadingTextParent = null!;
    [Bound(Optional = true)] internal LoadingSeasonalData? normalSeasonData;
    [Bound(Optional = true)] internal LoadingSeasonList? loadingSeasonList;

    /// <summary>Covers the screen while the theme is prepared.</summary>
    [Bound(Optional = true)] internal GameObject? dummyBg;

    [Bound] internal Image bg = null!, centerIcon = null!, decoTop1 = null!, decoTop2 = null!, decoBottom1 = null!;
    TextSwitchHandler? textSwitchHandlerInstance;
    SharedSideBackground? sharedSideBackground;

    // The theme and the loading body ask for the text within a few frames: they share one load, and it starts with its list.
    Task<Template?>? textTemplate;
    /// <summary>
    /// Kept so that PlaySwitchProgressText can await the change of theme.
    /// </summary>
    Task<ZelqResult>? changing;

    protected override void OnCreate()
    {
        // The season comes first, so that the side background receives bg with its final picture.
        ApplySeasonTheme();
        sharedSideBackground = SharedSideBackground.EnsureExists();
        sharedSideBackground.Live()?.SetLoadingBackground(bg);
    }

    protected override void OnEnable()
    {
        dummyBg.Live()?.SetActive(true);
        changing = ChangeThemeAsync();
    }

    protected override void OnDestroy()
    {
        // Must come before bg loses its sprite below.
        sharedSideBackground.Live()?.ResetLoadingBackground(bg);
        if (currentTheme is { } theme)
        {
            // The names are needed to find the textures, so they are collected before the themes
            // are set to null. A missing name gives no sprite and is passed over.
            foreach (var name in (string?[])[theme.bg, theme.decoTop1, theme.decoTop2, theme.decoBottom1, theme.centerSprite])
                AddReleasedTexture(Find(name));
        }
        AddReleasedTexture(Find(normalSeasonData?.bg));
        currentTheme = null;
        loadingSeasonList = null;
        normalSeasonData = null;
        // Takes the pictures off the images, so that these don't keep them in use.
        foreach (var image in (Image[])[bg, decoTop1, decoTop2, decoBottom1, centerIcon])
            image.Sprite = null;
    }

    public async Task<ZelqResult> PlaySwitchProgressText()
    {
        // The texts must have their list before they switch. ChangeThemeAsync turns its exceptions
        // into a result, so a failed theme doesn't stop the caller here.
        if (changing is not null)
            await changing;
        (await GetTextSwitchHandlerInstanceAsync()).Live()?.PlayTextSwitch();
        return ZelqResult.Success;
    }

    public static ZelqResult UnloadReleasedTextures()
    {
        if (releasedTextures.Count == 0)
            return ZelqResult.Success;
        // The list itself refers to the textures, so it is emptied before unused assets are
        // released.
        releasedTextures.Clear();
        Assets.ReleaseUnused();
        return ZelqResult.Success;
    }

    ZelqResult ApplySeasonTheme()
    {
        currentTheme = null;
        if (PlayerInfo.HighestClearedLevelNumber < SeasonsFromLevel)
        {
            ZelqLogger.Log("LoadingThemeHandler :: PlayerInfo.HighestClearedLevelNumber < 50");
            return ZelqResult.Success;
        }

        ZelqLogger.Log("LoadingThemeHandler :: PlayerInfo.HighestClearedLevelNumber > 50");
        // Without a list or a running season, the pictures set in the scene stay.
        if (loadingSeasonList?.FindRunning() is not { } season)
            return ZelqResult.Success;
        currentTheme = LoadingSeasonalData.Load(season.dataPath);
        if (currentTheme is null)
        {
            ZelqLogger.LogWarning("LoadingThemeHandler :: season data not found: " + season.dataPath);
            return ZelqResult.Success;
        }

        // A missing background keeps the present one, while the other images are hidden if theirs
        // is missing. The centre icon keeps its laid-out size; the decorations take the size of
        // their pictures.
        bg.Sprite = Find(currentTheme.bg) ?? bg.Sprite;
        ApplySprite(centerIcon, Find(currentTheme.centerSprite), skipNativeSize: true);
        ApplySprite(decoTop1, Find(currentTheme.decoTop1), skipNativeSize: false);
        ApplySprite(decoTop2, Find(currentTheme.decoTop2), skipNativeSize: false);
        ApplySprite(decoBottom1, Find(currentTheme.decoBottom1), skipNativeSize: false);
        ZelqLogger.Log("LoadingThemeHandler :: Finish Splash Season");
        return ZelqResult.Success;
    }

    static Sprite? Find(string? name) => name is null ? null : Sprites.Find(name);

    static void ApplySprite(Image? image, Sprite? sprite, bool skipNativeSize)
    {
        if (image == null)
            return;
        image.gameObject.SetActive(sprite is not null);
        if (sprite is null)
            return;
        image.Sprite = sprite;
        if (!skipNativeSize)
            image.SetNativeSize();
    }

    async Task<ZelqResult> ChangeThemeAsync()
    {
        try
        {
            await TaskSelector.NextFrame();
            var text = await GetTextSwitchHandlerInstanceAsync();
            // The season's texts go before the normal ones; with neither, the handler is given
            // null.
            text.Live()?.SetTextData((currentTheme ?? normalSeasonData)?.loadingTexts);
            return ZelqResult.Success;
        }
        catch (Exception exception)
        {
            DebugWrapper.LogError($"LoadingThemeHandler.ChangeThemeAsync::{exception}");
            return ZelqResult.Failure;
        }
        finally
        {
            // Runs after success and failure alike, so that the cover can't stay over the loading
            // screen.
            dummyBg.Live()?.SetActive(false);
        }
    }

    [NonTryCatchable]
    async Task<TextSwitchHandler?> GetTextSwitchHandlerInstanceAsync()
    {
        // The first caller starts the load and later ones await the same task, even once it has
        // ended.
        var template = await (textTemplate ??= Assets.LoadAsync<Template>("LoadingText"));
        // Checked after the await, because two callers may have waited together: the first to go
        // on creates the text, the second finds it. The component may also have been destroyed
        // meanwhile, and then nothing is created.
        if (textSwitchHandlerInstance == null && this.IsAlive())
            textSwitchHandlerInstance = template?.Create<TextSwitchHandler>(loadingTextParent);
        return textSwitchHandlerInstance;
    }

    /// <summary>A picture of an atlas goes with its atlas.</summary>
    static void AddReleasedTexture(Sprite? sprite)
    {
        // Two pictures that share a texture add it once, and a null sprite adds nothing.
        if (sprite is { Atlas: null } && !releasedTextures.Contains(sprite.Texture))
            releasedTextures.Add(sprite.Texture);
    }
}
