using System.Security.Cryptography;

namespace Orbolo.Server;

/// <summary>
/// The back end without its network. Whatever it does runs alone and in one transaction, which is committed before
/// anybody hears of it.
/// </summary>
public sealed partial class ServerCore : IDisposable
{
    const int SecretBytes = 16;

    readonly Lock gate = new();
    readonly Service[] services;
    readonly List<Action> afterCommit = [];
    readonly Random? guessable;
    Residents? residents;
    bool isInTransaction;

    public ServerCore(ServerSettings settings)
    {
        Settings = settings;
        guessable = settings.HasGuessableSecrets ? new Random((int)settings.Seed) : null;
        Tables = new Tables(settings.ContentFolder);
        Players = new Players(this);
        services = [.. Services.All(this), .. settings.MoreServices(this)];
        Db = Database.Open(settings.Folder, MakeTables, settings.Log);
        try
        {
            Seed = Transact(Prepare);
            routes = services.SelectMany(RoutesOf).ToDictionary(route => (route.Method, route.Path));
        }
        catch
        {
            Db.Dispose();
            throw;
        }
    }

    public ServerSettings Settings { get; }
    public Database Db { get; }
    public Tables Tables { get; }
    public Players Players { get; }
    public Residents Residents => residents ??= new Residents(this);

    /// <summary>The database's own seed.</summary>
    public long Seed { get; }

    /// <summary>In UTC, to the millisecond. It stands still within a transaction.</summary>
    public DateTime Now { get; private set; }

    public T Get<T>() where T : Service => services.OfType<T>().First();

    /// <summary>Does the work in full or, if it throws, not at all. Inside another transaction it is a part of that one.</summary>
    public T Transact<T>(Func<T> work)
    {
        lock (gate)
        {
            if (isInTransaction)
                return work();

            var result = Commit(work);
            foreach (var action in afterCommit.ToArray())
                action();
            return result;
        }
    }

    public void Transact(Action work) => Transact(() =>
    {
        work();
        return true;
    });

    /// <summary>For what can't be taken back, such as telling other players. It is dropped when the transaction fails.</summary>
    public void AfterCommit(Action action) => afterCommit.Add(action);

    /// <summary>Once a second: what happens by itself. One service that fails doesn't hold up the others.</summary>
    public void Tick()
    {
        Guard("The look at the disk", WatchSpace);
        foreach (var ticking in services.OfType<ITicking>())
            Guard($"The tick of {ticking.GetType().Name}", ticking.Tick);
    }

    /// <summary>128 bits of chance as 32 hexadecimal digits: an id, a password or a token.</summary>
    public string NewSecret()
    {
        Span<byte> bytes = stackalloc byte[SecretBytes];
        if (guessable is null)
            RandomNumberGenerator.Fill(bytes);
        else
            guessable.NextBytes(bytes);
        return Convert.ToHexStringLower(bytes);
    }

    public void Dispose()
    {
        lock (gate)
            Db.Dispose();
    }

    internal void Forget(string userId)
    {
        foreach (var service in services)
            service.Forget(userId);
    }

    /// <summary>A transaction that nobody waits for. False when it was refused or failed.</summary>
    internal bool Guard(string what, Action work)
    {
        try
        {
            Transact(work);
            return true;
        }
        catch (Refusal)
        {
            return false;
        }
        catch (Exception exception)
        {
            Settings.Log($"{what} failed: {exception}");
            return false;
        }
    }

    T Commit<T>(Func<T> work)
    {
        afterCommit.Clear();
        Now = UnixTime.ToDate(UnixTime.Of(Settings.Clock()));
        Db.Begin();
        isInTransaction = true;
        try
        {
            var result = work();
            Db.Commit();
            return result;
        }
        catch (Exception exception)
        {
            Db.RollBack();
            if (!Database.IsFull(exception))
                throw;
            TellOfSpace();
            throw new Refusal(NoSpace);
        }
        finally
        {
            isInTransaction = false;
        }
    }

    void MakeTables(Database database)
    {
        database.Migrate(nameof(ServerCore), ["CREATE TABLE world (seed INTEGER NOT NULL)"]);
        foreach (var service in services)
            database.Migrate(service.GetType().Name, service.Migrations);
    }

    long Prepare()
    {
        MakeTables(Db);
        Db.DropBrokenJson(Settings.Log);
        Get<Accounts>().ForgetLocked();
        Get<Teams>().AppointLeaders();
        Db.Run($"INSERT INTO world SELECT {Settings.Seed} WHERE NOT EXISTS (SELECT 1 FROM world)");
        return Db.Number($"SELECT seed FROM world");
    }
}
