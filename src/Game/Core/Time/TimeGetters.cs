using System.Buffers.Binary;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using Newtonsoft.Json.Linq;

namespace ZelqModule.TimeUtility
{
    /// <summary>Asks somebody for the time. The last part of the answer is a jump in seconds for testers.</summary>
    public interface ITimeGetter
    {
        Task<(bool isSuccess, DateTime time, float jumpSec)> GetTime();
    }
}

namespace ZelqModule.TimeUtility.Implements
{
    public abstract class BaseTimeGetter : ITimeGetter, IDisposable
    {
        protected const float TimeOutSec = 5;

        CancellationTokenSource? cancelTokenSrc;
        protected bool isDisposed;

        public virtual void Dispose()
        {
            isDisposed = true;
            InvokeCancelTokenSource();
        }

        public abstract Task<(bool isSuccess, DateTime time, float jumpSec)> GetTime();

        /// <summary>Ends the wait for a request that is still under way.</summary>
        protected int InvokeCancelTokenSource()
        {
            cancelTokenSrc?.Cancel();
            cancelTokenSrc?.Dispose();
            cancelTokenSrc = null;
            return ZelqConstants.Success;
        }

        /// <summary>The answer's text; null when there is none, or when a later request took this one's place.</summary>
        [SkipExecTimeCheck]
        protected async Task<string?> Fetch(string url)
        {
            InvokeCancelTokenSource();
            var own = cancelTokenSrc = new();
            var (error, text) = await WebRequestHelper.Get(url, TimeOutSec);
            return error.isNetworkError || cancelTokenSrc != own ? null : text;
        }
    }

    /// <summary>The maker's time server: fourteen digits from the year to the second.</summary>
    public sealed class QuennickTimeGetter : BaseTimeGetter
    {
        /// <summary>The host is a setting; empty while there is none.</summary>
        public static string Url => Configuration.Get("ApiHost", "") is { Length: > 0 } host ? host + "/api/time.php" : "";

        [SkipExecTimeCheck]
        public override async Task<(bool isSuccess, DateTime time, float jumpSec)> GetTime() =>
            DateTime.TryParseExact(await Fetch(Url), "yyyyMMddHHmmss", CultureInfo.InvariantCulture, DateTimeStyles.None, out var time)
                ? (true, time, 0)
                : default;
    }

    /// <summary>A JSON record: "now" and, for testers, "diff", in milliseconds.</summary>
    public sealed class CustomTimeGetter(string url) : BaseTimeGetter
    {
        [SkipExecTimeCheck]
        public override async Task<(bool isSuccess, DateTime time, float jumpSec)> GetTime()
        {
            if (await Fetch(url) is not { } text)
                return default;
            var answer = Json.Default.Read<JObject>(text)!;
            if (answer["now"] is not { } now)
                return default;
            return (true, DateTimeExtension.ToDateTime((long)now), (float)(((long?)answer["diff"] ?? 0) * 0.001));
        }
    }

    /// <summary>A public time server, asked once over UDP.</summary>
    public sealed class GoogleNTPTimeGetter : BaseTimeGetter
    {
        const int Port = 123;
        const int ReceiveTimeOutMs = 500;
        const byte ClientRequest = 0x1B; // version 3, mode 3

        [SkipExecTimeCheck]
        public override async Task<(bool isSuccess, DateTime time, float jumpSec)> GetTime()
        {
            var packet = new byte[48];
            packet[0] = ClientRequest;
            if (!await Task.Run(() => Exchange(packet)))
                return default;
            return (TryRead(packet, out var date), date, 0);
        }

        [NonTryCatchable]
        static bool Exchange(byte[] packet)
        {
            try
            {
                var address = Dns.GetHostAddresses(Configuration.Get("NtpHost", "pool.ntp.org"), AddressFamily.InterNetwork)[0];
                using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram,
                    ProtocolType.Udp) { ReceiveTimeout = ReceiveTimeOutMs };
                socket.Connect(new IPEndPoint(address, Port));
                socket.Send(packet);
                return socket.Receive(packet) == packet.Length;
            }
            catch (Exception exception) when (exception is SocketException or IndexOutOfRangeException)
            {
                return false;
            }
        }

        /// <summary>The time at which the server sent its answer: seconds since 1900 and a fraction in 32 bits.</summary>
        internal static bool TryRead(byte[] packet, out DateTime date)
        {
            ulong seconds = BinaryPrimitives.ReadUInt32BigEndian(packet.AsSpan(40));
            ulong fraction = BinaryPrimitives.ReadUInt32BigEndian(packet.AsSpan(44));
            var milliseconds = seconds * 1000 + (fraction * 1000 >> 32);
            date = milliseconds == 0 ? Time.UtcNow : new DateTime(1900, 1, 1, 0, 0, 0, DateTimeKind.Utc).AddMilliseconds(milliseconds);
            return milliseconds != 0;
        }
    }
}
