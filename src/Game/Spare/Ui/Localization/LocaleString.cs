/*
 * Holds one text in five languages and picks one by Locale.current each time it is turned into a
 * string. As a record it is compared by its five texts, so Set and SetAll also change its equality
 * and hash code.
 */
namespace Orbolo;

/// <summary>One text in all five languages. It reads as the current one.</summary>
public record LocaleString
{
    public string EN = "", SE = "", DK = "", NO = "", DE = "";

    public int Set(string locale, string value)
    {
        // The code must match a field's name exactly, in capitals; any other is ignored, and
        // success is returned all the same.
        switch (locale)
        {
            case nameof(EN):
                EN = value;
                break;
            case nameof(SE):
                SE = value;
                break;
            case nameof(DK):
                DK = value;
                break;
            case nameof(NO):
                NO = value;
                break;
            case nameof(DE):
                DE = value;
                break;
        }
        return ZelqConstants.Success;
    }

    public int SetAll(string value)
    {
        EN = value;
        SE = value;
        DK = value;
        NO = value;
        DE = value;
        return ZelqConstants.Success;
    }

    public override string ToString() => Locale.current switch
    {
        LocaleType.SE => SE,
        LocaleType.DK => DK,
        LocaleType.NO => NO,
        LocaleType.DE => DE,
        _ => EN,
    };

    public static implicit operator string(LocaleString text) => text.ToString();
}
