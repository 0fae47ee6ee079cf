namespace ZelqModule.Network;

public delegate void HeadCallback(WebRequestError error, IReadOnlyDictionary<string, string>? resp);
public delegate void GetCallback(WebRequestError error, string? resp);
public delegate void PostStringCallback(WebRequestError error, string? resp);
public delegate void PostBinaryCallback(WebRequestError error, byte[]? resp);
public delegate void AssetBundleCallback(WebRequestError error, AssetBundle? bundle);
public delegate void ProgressCallback(float progress);

public interface IProgressReceiver
{
    void ProgressDownload(float progress);
}

public interface IWebRequestReceiver : IProgressReceiver
{
    void ReceiveWebResponse(WebRequestError error, string? res);
}

public interface IAssetBundleDownloadReceiver : IProgressReceiver
{
    void ReceiveDownload(WebRequestError error, AssetBundle? bundle);
}

/// <summary>A package of game assets as it came from the server.</summary>
public sealed record AssetBundle(byte[] Data);
