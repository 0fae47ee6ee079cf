namespace Orbolo;

public class EpisodeRewardManager : Singleton<EpisodeRewardManager>
{
    public object? initializer;
}

public sealed class EpisodeRewardInitializer;

public sealed class EpisodeRewardFallbackInitializer;
