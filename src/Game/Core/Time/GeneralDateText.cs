using System.Globalization;

namespace ZelqModule.Core;

/// <summary>The form "03/07/2024 18:05:09" in which dates are kept, whatever the device's language.</summary>
[NonTryCatchable]
public static class GeneralDateText
{
    public static string Of(DateTime date) => date.ToString("G", CultureInfo.InvariantCulture);

    public static DateTime? Parse(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : null;
}
