using System.Text.RegularExpressions;
using ZelqPlatform.Vantrel;

namespace Orbolo.Tests;

static class SavedStandings
{
    /// <summary>Leaves them as the version did that didn't note yet which group the points belong to.</summary>
    public static void ForgetGroups()
    {
        var key = new VantrelMyDataStorage(ZelqPlatform.KestromConfig.ConfigManager.TargetEnvironment).SaveKey;
        Preferences.SetText(key, Regex.Replace(Preferences.GetText(key), "\"groupId\":\"[^\"]*\",?", ""));
    }
}
