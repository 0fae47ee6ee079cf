/*
 * Carries out one operator command per call of Run and answers with a text about it. Run takes the
 * command word, and the chosen method takes its own words and options from the same CommandLine.
 * Reading, changes and the final check for leftovers all happen inside one server.Transact. Wrong
 * input leaves it as a Refusal.
 */
namespace Orbolo.Server;

/// <summary>What the operator can do. It goes straight to the database, also while a server runs on it; no route leads here.</summary>
public sealed class Commands(ServerCore server)
{
    const string Everybody = "all";
    const string Off = "off";
    const int LargestCount = 1_000_000;

    /// <summary>What a gift can order of a game, besides items and all that begins with "collection_".</summary>
    static readonly string[] orders =
        ["level_cheat", "superbooster", "piggybank_control", "league_collection_point", "firsttrybadge_single", "firsttrybadge_until"];

    public const string Usage = """
        Usage: serve [--listen ADDRESS:PORT] [--proxy ADDRESS] [--residents N] [--country XX] [--data FOLDER]
               serve COMMAND [--data FOLDER]

          players                                        lists the accounts, with the names that others read
          gift PLAYER ITEM COUNT [--type inventory|shop] [--title TEXT] [--text TEXT]
          notice PLAYER TITLE TEXT                       a popup in the lobby
          message PLAYER TITLE TEXT [--item ITEM] [--count N] [--type inventory|shop]
                                                         an alert, which needs no login
          ban PLAYER login|chat|purchases [DAYS|off]     a login ban makes the game delete the account and its save
          logout PLAYER                                  ends his sign-ins on all devices but the one that made the account
          maintenance MINUTES|off

        PLAYER is an account's id, or enough of its beginning. Gifts, notices and messages also go to "all".
        """;

    /// <summary>Answers what to tell the operator.</summary>
    public string Run(CommandLine line) => server.Transact(() =>
    {
        // Words are taken strictly in the order of these calls. Arguments are evaluated from left
        // to right, so the player is read before ReadGift takes the item and the count.
        var report = line.Word("The command") switch
        {
            "players" => ListPlayers(),
            "gift" => Send(line.Word("The player"), ReadGift(line)),
            "notice" => Send(line.Word("The player"), Gift.Notice(line.Word("The title"), line.Word("The text"))),
            "message" => SendMessage(line),
            "ban" => Ban(line),
            "logout" => Logout(IdOf(line.Word("The player"))),
            "maintenance" => CloseForMaintenance(line.Word("The number of minutes")),
            var other => throw new Refusal($"There is no command {other}."),
        };
        // Only now have the options been asked for, so a misspelt "--titel" is noticed here, after
        // the command has done its work but still within Transact.
        line.End();
        return report;
    });

    string ListPlayers()
    {
        // A player without a saved document counts as level 1. The name in a team goes before the
        // one on the boards.
        var rows = server.Get<Accounts>().All().Select(account =>
        {
            var level = server.Get<Documents>().Find(account.Id)?.Level() ?? 1;
            var name = server.Get<Teams>().NameOf(account.Id) ?? server.Get<Boards>().NameOf(account.Id);
            var bans = string.Join(' ', server.Get<Bans>().InForce(account.Id).Select(ban => ban.Reason));
            return $"{account.Id}  {level,5}  {account.CreatedAt:u}  {account.SeenAt:u}  {name,-Limits.Name}  {bans}".TrimEnd();
        });
        // The widths follow the rows: 20 is the length of a date in the format "u", and the ids,
        // which aren't padded, line up when they have 32 characters.
        return string.Join('\n', rows.Prepend($"{"id",-32}  level  {"created",-20}  {"last login",-20}  {"name",-Limits.Name}  bans"));
    }

    string Send(string player, Gift gift)
    {
        // "all" is compared before any id is looked up. Everybody gets a gift of his own, and with
        // no accounts the report says 0.
        List<string> receivers = player == Everybody ? [.. server.Get<Accounts>().All().Select(account => account.Id)] : [IdOf(player)];
        foreach (var userId in receivers)
            server.Get<Gifts>().Send(userId, gift);
        return $"Sent to {receivers.Count} of the players. The lobby shows it after the next start, at the latest after a level.";
    }

    string SendMessage(CommandLine line)
    {
        var player = line.Word("The player");
        // The count is 1 unless given and can't be less, unlike that of a gift. Title and text are
        // words, so the title has to be read first; the options may stand anywhere.
        var message = new Gift(line.Option("--item") ?? "", CommandLine.Number(line.Option("--count") ?? "1", 1, LargestCount))
        {
            Title = line.Word("The title"),
            Message = line.Word("The text"),
            Type = ReadType(line),
        };
        // Either one is enough. Without an item there is nothing to look up in the tables, so
        // CheckItem is left out.
        Refusal.Unless(message.Message != "" || message.ItemId != "", "A message needs a text or an item.");
        if (message.ItemId != "")
            CheckItem(message);
        // Null addresses everybody with a single message, where Send goes through the accounts one
        // by one.
        var id = server.Get<ControlCentre>().Send(player == Everybody ? null : IdOf(player), message);
        return $"Sent as message {id}. It shows to nobody in the EU or the United Kingdom, where a notice or a gift arrives.";
    }

    string Ban(CommandLine line)
    {
        var userId = IdOf(line.Word("The player"));
        var kind = line.Word("The kind of ban") switch
        {
            "login" => Bans.Login,
            "chat" => Bans.Chat,
            "purchases" => Bans.Purchases,
            var other => throw new Refusal($"There is no ban on {other}."),
        };
        // Three forms end here: "ban ab12 chat" is for good, "ban ab12 chat 7" ends seven days
        // from now, and "ban ab12 chat off" lifts that kind of ban.
        var days = line.HasWords ? line.Word("The number of days") : null;
        if (days == Off)
        {
            server.Get<Bans>().Lift(userId, kind);
            return $"{userId} is free of {kind}.";
        }

        DateTime? until = days is null ? null : server.Now.AddDays(CommandLine.Number(days, 1, 36_500));
        server.Get<Bans>().Impose(userId, kind, until);
        return $"{userId} is under {kind} {(until is null ? "for good" : $"until {until:u}")}.";
    }

    string Logout(string userId)
    {
        server.Get<Accounts>().Withdraw(userId);
        return $"{userId} is signed out. Only the game that made the account can still log in.";
    }

    string CloseForMaintenance(string minutes)
    {
        if (minutes == Off)
        {
            server.Get<Maintenance>().End();
            return "The server is open.";
        }

        // At most a week, which is 10080 minutes. A new end replaces the earlier one, so the
        // command can also shorten a closure. Nobody has to open the server again: Maintenance
        // compares the end with the present time.
        var end = server.Now.AddMinutes(CommandLine.Number(minutes, 1, 7 * 24 * 60));
        server.Get<Maintenance>().CloseUntil(end);
        return $"The server is closed until {end:u}.";
    }

    /// <summary>
    /// Demands exactly one match. With the ids "ab12" and "ab34", "ab" is refused as several and
    /// "ab1" finds the first. Empty text is excluded because every id begins with it, and on a
    /// server with one account it would pick that one.
    /// </summary>
    string IdOf(string beginning) =>
        server.Get<Accounts>()
            .All()
            .FindAll(account => beginning != "" && account.Id.StartsWith(beginning, StringComparison.Ordinal)) switch
        {
            [var only] => only.Id,
            [] => throw new Refusal($"No player's id begins with {beginning}."),
            _ => throw new Refusal($"Several ids begin with {beginning}."),
        };

    Gift ReadGift(CommandLine line)
    {
        // Zero and negative counts pass, down to minus a million.
        var gift = new Gift(line.Word("The item"), CommandLine.Number(line.Word("The count"), -LargestCount, LargestCount))
        {
            Type = ReadType(line),
            Title = line.Option("--title") ?? "",
            Message = line.Option("--text") ?? "",
        };
        // Orders aren't looked up among the inventory items. That holds for the inventory only:
        // "level_cheat" with "--type shop" must be a shop item like any other.
        var isOrder = orders.Contains(gift.ItemId) || gift.ItemId.StartsWith("collection_", StringComparison.Ordinal);
        if (!isOrder || gift.Type == Gift.Shop)
            CheckItem(gift);
        return gift;
    }

    /// <summary>A game passes over what it doesn't know, and the player gets nothing.</summary>
    void CheckItem(Gift gift)
    {
        // The refusal lists all known ids of the chosen type, so the operator can pick the right
        // one.
        var known = server.Tables.StoreIds(gift.Type == Gift.Shop ? "shopItems" : "inventoryItems");
        Refusal.Unless(known.Contains(gift.ItemId), $"There is no {gift.ItemId}. There are {string.Join(", ", known)}.");
    }

    /// <summary>
    /// Inventory when the option is missing. Any other text must equal one of the two constants
    /// exactly, also in upper and lower case.
    /// </summary>
    static string ReadType(CommandLine line) =>
        (line.Option("--type") ?? Gift.Inventory) is (Gift.Inventory or Gift.Shop) and var type
            ? type
            : throw new Refusal($"The type is {Gift.Inventory} or {Gift.Shop}.");
}
