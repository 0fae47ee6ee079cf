namespace Popup.StorePopup;

/// <summary>A bundle that also shows what it cost before the sale, struck through.</summary>
public class MegaSaleBundlePopup : StoreItemBundle
{
    /// <summary>The shop item that has the price before the sale.</summary>
    const string OriginalShopId = "offer16";

    const string OriginalPriceUsd = "$15.99";
    const float PrevPriceLinePadding = 8;

    [Bound] internal Label discountPrice = null!, prevPrice = null!;
    [Bound(Optional = true)] internal RectTransform? prevPriceLine;

    /// <summary>The slant that the template gave the line, and how far the line rises with it.</summary>
    (float Tilt, float Rise)? designed;

    /// <summary>For when the store has no price.</summary>
    public static string OriginalPriceByLanguage(SystemLanguage language) => language switch
    {
        SystemLanguage.Korean => "₩22,000",
        SystemLanguage.Japanese => "¥2,400",
        SystemLanguage.German or SystemLanguage.French or SystemLanguage.Italian or SystemLanguage.Spanish or SystemLanguage.Dutch
            or SystemLanguage.Finnish or SystemLanguage.SerboCroatian or SystemLanguage.Slovak or SystemLanguage.Catalan => "17,99 €",
        SystemLanguage.Portuguese => "R$ 79,90",
        SystemLanguage.Turkish => "₺549,99",
        SystemLanguage.Czech => "399,00 Kč",
        SystemLanguage.Danish => "139,00 kr.",
        SystemLanguage.Hungarian => "6 990 Ft",
        SystemLanguage.Norwegian or SystemLanguage.Swedish => "189,00 kr",
        SystemLanguage.Polish => "79,99 zł",
        SystemLanguage.Romanian => "84,99 lei",
        SystemLanguage.Russian => "1 490 ₽",
        SystemLanguage.ChineseSimplified => "¥108.00",
        SystemLanguage.ChineseTraditional => "NT$ 530",
        SystemLanguage.Indonesian => "Rp 249.000",
        // The texts keep Malay under this name.
        SystemLanguage.Faroese => "RM 69.90",
        SystemLanguage.Thai => "฿549.00",
        SystemLanguage.Vietnamese => "399.000 ₫",
        SystemLanguage.Arabic => "SAR 59.99",
        _ => OriginalPriceUsd,
    };

    /// <summary>The line gets flatter over a long price, so that it never rises by more than it was designed to.</summary>
    public static (float tilt, float length) PrevPriceLineFor(float span, float maxTiltDeg, float maxRise)
    {
        var tilt = Math.Min(maxTiltDeg, float.RadiansToDegrees(MathF.Atan2(maxRise, span)));
        return (tilt, span / MathF.Cos(float.DegreesToRadians(tilt)));
    }

    public override ZelqResult SetData(string itemId, string zone, FinalOffer? finalOffer)
    {
        var result = base.SetData(itemId, zone, finalOffer);
        if (result.HasError())
            return result;

        RtlTextHelper.SetText(discountPrice, priceString);
        RtlTextHelper.SetText(prevPrice, CachePrice.GetPriceOr(OriginalShopId, OriginalPriceByLanguage(LocalizationHelper.GetLanguage())));
        FitPrevPriceLine();
        return result;
    }

    void FitPrevPriceLine()
    {
        if (prevPriceLine == null)
            return;

        var angle = MathF.IEEERemainder(prevPriceLine.LocalAngle, 360);
        var (maxTilt, maxRise) = designed ??= (angle, prevPriceLine.Size.X * MathF.Sin(float.DegreesToRadians(Math.Abs(angle))));
        var span = Math.Min(prevPrice.PreferredWidth, prevPrice.Rect.Size.X) + 2 * PrevPriceLinePadding;
        var (tilt, length) = PrevPriceLineFor(span, Math.Abs(maxTilt), maxRise);
        prevPriceLine.LocalAngle = float.CopySign(tilt, maxTilt);
        prevPriceLine.SetWidth(length);
    }
}
