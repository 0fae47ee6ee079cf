namespace Orbolo.Device;

/// <summary>The store's prompt for a rating. It shows nothing. Each step answers with an error code, 0 for none.</summary>
public sealed class ReviewManager
{
    public static StandIn StandIn { get; } = new();

    public static int RequestError { get; set; }

    public static int LaunchError { get; set; }

    public Task<int> RequestReviewFlow() => Step(nameof(RequestReviewFlow), RequestError);

    public Task<int> LaunchReviewFlow() => Step(nameof(LaunchReviewFlow), LaunchError);

    static Task<int> Step(string call, int error)
    {
        StandIn.Record(call);
        var done = new Completion<int>();
        StandIn.Answer(() => done.TrySetResult(error));
        return done.Task;
    }
}
