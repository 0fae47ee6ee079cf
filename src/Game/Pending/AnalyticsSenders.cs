/*
 * Declares empty analytics senders and a module whose initialization does nothing.
 */
namespace Orbolo;

public sealed class AnalyticsAppsflyerSender;

public sealed class AnalyticsQuillonSender;

public sealed class AnalyticsFirebaseSender;

public sealed class AppsFlyerManager : IModuleContext
{
    public void Initialize() { }
}
