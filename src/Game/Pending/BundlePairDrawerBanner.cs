/*
 * Builds drawers meant for two offers, each reached by its template name. The getters give null
 * for whatever type is asked, so callers must check before use. Only the golden piggy drawer is
 * given two children here.
 */
namespace Orbolo;

public enum BundleButtonType { SeasonalBundle, WeekendBundle, LevelClearBundle, ThreeChoiceDeal }

public class BundleButton : CustomUIBehaviour
{
    public BundleButtonType Type { get; set; }

    /// <summary>
    /// Hides the button even when there is an offer, and onClose is not called.
    /// </summary>
    public void Redraw(FinalOffer? offer, Action? onClose) => gameObject.SetActive(false);
}

/// <summary>One place for two offers; there are none yet.</summary>
public class BundlePairDrawerBanner : AbsentBanner
{
    public T? GetPrimary<T>() where T : Component => null;

    public T? GetSecondary<T>() where T : Component => null;

    public T? GetAlternatePrimary<T>() where T : Component => null;

    public T? GetAlternateSecondary<T>() where T : Component => null;

    /// <summary>
    /// The template name is not the class name, because three templates share this one class.
    /// </summary>
    [Template("GoldenPiggyDrawer")]
    static GameObject BuildGoldenPiggy()
    {
        var drawer = Build<BundlePairDrawerBanner>();
        // Both child templates must be registered by now: the exclamation mark only quiets the
        // compiler, and a null would throw here.
        Templates.Get(nameof(CoinDashBanner))!.Create<CoinDashBanner>(drawer.transform);
        Templates.Get(nameof(PiggyBankIcon))!.Create<PiggyBankIcon>(drawer.transform);
        return drawer;
    }

    [Template("SeasonWeekendDrawer")]
    static GameObject BuildSeasonWeekend() => Build<BundlePairDrawerBanner>();

    [Template("LevelClearThreeChoiceDrawer")]
    static GameObject BuildLevelClearThreeChoice() => Build<BundlePairDrawerBanner>();

    public void Collapse(bool isInstant)
    {
    }
}
