using System.Security.Cryptography;

namespace ZelqPlatform.Marquel;

/// <summary>Keeps the last lists of players and of teams on the device, to be shown during a maintenance.</summary>
public static class MarquelCacheStorage
{
    const string CacheDirectory = "zelqplatform/caches/";
    const string PLAYERS_KEY = "players", TEAMS_KEY = "teams";
    const string LogPrefix = "Marquel :: MarquelCacheStorage ::";

    /// <summary>The one file of earlier versions.</summary>
    internal const string LegacySaveFilePath = CacheDirectory + "marquel" + EncryptedFile.Extension;

    static bool _isPrepared;

    internal static CacheFile<PlayersListResponse> PlayersFile =>
        field ??= new(PLAYERS_KEY, $"{CacheDirectory}marquel_players{EncryptedFile.Extension}");

    internal static CacheFile<TeamsListResponse> TeamsFile =>
        field ??= new(TEAMS_KEY, $"{CacheDirectory}marquel_teams{EncryptedFile.Extension}");

    static string EncryptionPassword => Configuration.Get("LeaderboardCachePassword", "");

    public static int Prepare()
    {
        if (_isPrepared)
            return ZelqConstants.Success;
        if (Storage.DataFolder.Length == 0)
        {
            ZelqLogger.Log($"{LogPrefix} fail Prepare : defaultSettings is null");
            return ZelqConstants.Fail;
        }
        DeleteLegacyFile();
        _isPrepared = true;
        return ZelqConstants.Success;
    }

    public static int SavePlayers(PlayersListResponse? resp) => RequestSave(PlayersFile, resp);

    public static int SaveTeams(TeamsListResponse? resp) => RequestSave(TeamsFile, resp);

    public static PlayersListResponse? LoadPlayers() => Prepare() == ZelqConstants.Success ? PlayersFile.Load() : null;

    public static TeamsListResponse? LoadTeams() => Prepare() == ZelqConstants.Success ? TeamsFile.Load() : null;

    static int RequestSave<T>(CacheFile<T> file, T? resp) where T : class
    {
        if (resp is null || Prepare() != ZelqConstants.Success)
            return ZelqConstants.Fail;
        file.RequestSave(resp);
        return ZelqConstants.Success;
    }

    static EncryptedFile CreateSettings(string path) => new(path, EncryptionPassword);

    static bool IsBrokenFile(Exception? exception) => exception is CryptographicException or FormatException;

    static void DeleteLegacyFile()
    {
        var legacy = CreateSettings(LegacySaveFilePath);
        if (!legacy.Exists)
            return;
        legacy.Delete();
        ZelqLogger.Log($"{LogPrefix} DeleteLegacyFile : deleted / path : {LegacySaveFilePath}");
    }

    /// <summary>One list's file. A worker writes it; of the replies that come meanwhile only the newest follows.</summary>
    internal sealed class CacheFile<T>(string key, string path) where T : class
    {
        readonly string _key = key;
        T? _pendingData;
        bool _isSaving;

        public EncryptedFile Settings { get; } = CreateSettings(path);

        public bool Exists() => Settings.Exists;

        public void RequestSave(T data)
        {
            _pendingData = data;
            if (_isSaving)
                return;
            _isSaving = true;
            SaveLoopAsync().Forget();
        }

        /// <summary>Nothing while the file is being written. A broken one is deleted.</summary>
        public T? Load()
        {
            if (_isSaving || !Exists() || ReadText() is not { Length: > 0 } text)
                return null;
            if (JsonValidator.Validate(text))
                return JsonConverter.Deserialize<T>(text);
            ZelqLogger.Log($"{LogPrefix} fail Load : invalid json / key : {_key}");
            return null;
        }

        public void DeleteFile()
        {
            if (Exists())
                Settings.Delete();
        }

        string? ReadText()
        {
            try
            {
                return Settings.Read(_key);
            }
            catch (Exception exception) when (IsBrokenFile(exception))
            {
                ZelqLogger.Log($"{LogPrefix} Load : reset broken cache / key : {_key} / {exception.GetType().Name} : {exception.Message}");
                DeleteFile();
                return null;
            }
        }

        async Task SaveLoopAsync()
        {
            try
            {
                while (_pendingData is { } data)
                {
                    _pendingData = null;
                    await Workers.Run(() => Save(data));
                }
            }
            finally
            {
                _isSaving = false;
            }
        }

        int Save(T data)
        {
            var json = JsonConverter.Serialize(data);
            if (string.IsNullOrEmpty(json))
            {
                ZelqLogger.Log($"{LogPrefix} fail Save : serialize failed / key : {_key}");
                return ZelqConstants.Fail;
            }
            Settings.Write(_key, json);
            return ZelqConstants.Success;
        }
    }
}
