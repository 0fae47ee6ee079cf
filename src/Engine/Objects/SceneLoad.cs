namespace Orbolo.Engine;

/// <summary>How far a scene is loaded, and whether it may come to life when it is ready.</summary>
public sealed class SceneLoad : IProgress<float>
{
    /// <summary>The progress at which a load waits for leave to go on.</summary>
    public const float Ready = .9f;

    public float Progress { get; private set; }

    public bool AllowsActivation { get; set; } = true;

    public void Report(float value) => Progress = value;
}
