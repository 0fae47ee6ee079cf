/*
 * Runs the store's review flow as a requester: Request announces the opening, then Review asks for
 * the flow, launches it only if that gave 0, and reports the last code to the callback and to the
 * close event.
 */
namespace ZelqPlatform.StarRate;

public sealed class StarRateAndroidRequester : RequesterBase
{
    public override void Request(Action<RequestStatus>? onFinish)
    {
        InvokeAndClearOnOpen();
        Debugger.Verbose("StarRatePopup : Open Review Popup");
        Review(onFinish).Forget();
    }

    [SkipExecTimeCheck]
    async Task Review(Action<RequestStatus>? onFinish)
    {
        var store = new ReviewManager();
        var code = await store.RequestReviewFlow();
        Debugger.Verbose($"StarRateAndroidRequester : Request Review Flow {code}");
        if (code != 0)
        {
            Debugger.Error($"StarRateAndroidRequester : requestFlowOperation : {code}");
        }
        else
        {
            code = await store.LaunchReviewFlow();
            Debugger.Verbose($"StarRateAndroidRequester : launchFlowOperation : {code}");
            if (code != 0)
                Debugger.Error($"StarRateAndroidRequester : launchFlowOperation: {code}");
            else
                Debugger.Verbose("StarRateAndroidRequester : Finish Popping up");
        }

        // The callback runs before the close event, which comes even if the callback throws;
        // otherwise StarRateManager would keep refusing with AlreadyOpened.
        try
        {
            onFinish?.Invoke(ConvertToRequestStatus(code));
        }
        finally
        {
            InvokeAndClearOnClose(code == 0);
        }
    }

    /// <summary>
    /// A 3 becomes PlayStoreNotFound; a code outside the enum, such as 42, becomes UnknownError.
    /// </summary>
    static RequestStatus ConvertToRequestStatus(int code) =>
        Enum.IsDefined((RequestStatus)code) ? (RequestStatus)code : RequestStatus.UnknownError;
}
