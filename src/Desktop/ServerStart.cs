using System.Net;
using System.Net.Sockets;
using Orbolo.Server;

/// <summary>Gives the game its server: the one that the command line names, none, or its own.</summary>
static class ServerStart
{
    /// <summary>No stranger fills the player's disk. But its last bytes are for his progress.</summary>
    const long RoomForProgress = 8 << 20;

    /// <summary>Answers the game's own server, if it has one.</summary>
    /// <param name="firstPicture">Until then the game needs all cores, and its requests wait.</param>
    public static IDisposable? Begin(Options options, Task firstPicture)
    {
        ServerAddress.Url = options.Server;
        return options.HasOwnServer ? StartOwn(firstPicture) : null;
    }

    static HttpHost? StartOwn(Task firstPicture)
    {
        try
        {
            var host = new HttpHost(new IPEndPoint(IPAddress.Loopback, 0), new ServerSettings
            {
                Folder = ServerSettings.FolderIn(Storage.DataFolder),
                ContentFolder = Storage.ContentFolder,
                ProjectFolder = GameLoop.IsDeveloperBuild ? Directory.GetCurrentDirectory() : null,
                Country = DeviceInfo.Country,
                LeastFreeSpace = RoomForProgress,
                Reserve = RoomForProgress,
                Log = EngineLog.Error,
            }, firstPicture);
            ServerAddress.Url = new Uri(host.Url);
            return host;
        }
        catch (SocketException exception)
        {
            EngineLog.Error($"The server can't run, so the game is offline: {exception.Message}");
            return null;
        }
    }
}
