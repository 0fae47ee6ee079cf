/*
 * Hands out one installation token and passes on messages that are given to Deliver. The token
 * comes from DeviceId, both to a caller of GetTokenAsync and to listeners of TokenReceived, and
 * StandIn.Answer carries out the deliveries.
 */
namespace Orbolo.Device.Cloud;

public sealed record PushNotification(string Title, string Body);

public sealed record PushMessage(IDictionary<string, string>? Data, PushNotification? Notification);

public sealed record TokenReceivedEventArgs(string Token);

public sealed record MessageReceivedEventArgs(PushMessage Message);

/// <summary>Messages from afar. The installation has one token; no message comes unless a test delivers it.</summary>
public static class FirebaseMessaging
{
    static EventHandler<TokenReceivedEventArgs>? tokenReceived;

    public static StandIn StandIn { get; } = new();

    /// <summary>Each listener hears the token soon after it has subscribed.</summary>
    public static event EventHandler<TokenReceivedEventArgs> TokenReceived
    {
        add
        {
            tokenReceived += value;
            StandIn.Answer(() =>
            {
                // Looked up again when the answer runs, because the listener may have unsubscribed
                // since; it then hears nothing. Calling value alone, not the whole event, keeps
                // earlier listeners from getting the token once more with every new subscription.
                if (!StandIn.Fails && tokenReceived?.GetInvocationList().Contains(value) == true)
                    value(null, new(Token));
            });
        }
        remove => tokenReceived -= value;
    }

    public static event EventHandler<MessageReceivedEventArgs>? MessageReceived;

    public static bool TokenRegistrationOnInitEnabled { get; set; }

    static string Token => DeviceId.For("messages");

    public static Task<string> GetTokenAsync()
    {
        StandIn.Record(nameof(GetTokenAsync));
        return StandIn.Promise(() => Token);
    }

    public static void Deliver(PushMessage message) => StandIn.Answer(() => MessageReceived?.Invoke(null, new(message)));
}
