/*
 * Plays on a server with a real save file, ends or disturbs it, and checks what the next server
 * still knows. The constructor logs in and wins once, so each test begins with one saved win, and
 * the expected counts are that one plus the calls of Win. WinsAfter is the usual path: end the
 * server, change the files, start another, log in and count. Notices are seen in two ways: Told
 * lists the codes that reached the script, and Obstacle asks the server over HTTP whether it would
 * let the player in.
 */
using System.Text.Json.Nodes;
using Orvel.StandIn;

namespace Orvel.Tests;

/// <summary>The stand-in's save against damage, a second copy of the game, and a disk that takes nothing.</summary>
public class SaveTests : OnlineClient
{
    /// <summary>
    /// Maps the text of a save to its damaged form, where null stands for a deleted file. The last
    /// two entries go through AsFirstVersion to drop the hash, so that the fault itself has to be
    /// noticed and not a wrong sum. ToJsonString writes no blanks, which is why they look for
    /// "version":1 without one. A Replace that finds nothing leaves the save whole, and the test
    /// then fails for want of a notice.
    /// </summary>
    static readonly Dictionary<string, Func<string, string?>> damage = new()
    {
        ["missing"] = _ => null,
        ["empty"] = _ => "",
        ["cut"] = text => text[..^1],
        ["no object"] = _ => "[]",
        ["one digit"] = text => text.Replace("\"300\"", "\"100\""),
        ["a key twice"] = text => text.Replace("\"next_id\"", "\"version\": 1, \"next_id\""),
        ["no hero"] = text => AsFirstVersion(text).Replace("\"role\"", "\"rolf\""),
        ["a text for a number"] = text => AsFirstVersion(text).Replace("\"version\":1", "\"version\":\"1\""),
    };

    readonly string file;

    public SaveTests()
    {
        // Has to run before the login, or a code sent during it would be missed. The function adds
        // each code and a blank to the global told, which Told reads back.
        ScriptMgr.Instance.ScriptDoString(
            "told = '' ClientLua = { RecvErrorCode = function(text, code) told = told .. code .. ' ' end }",
            out _
        );
        file = Path.Combine(Files.Data, "standin.json");
        // Set before the restart, since the server started there is the one that has to use this
        // file.
        options.DataFile = file;
        RestartServer();
        LogIn();
        Win();
    }

    /// <summary>
    /// Hands only the names to the theory; the test looks up the function by its name.
    /// </summary>
    public static TheoryData<string> Damage => [.. damage.Keys];

    /// <summary>
    /// Splits the gathered text at its blanks, so an empty text gives no notices. Nothing clears it
    /// during a test, so the list holds all codes since the constructor. If the script does not
    /// return a text this throws, so that a lost script cannot pass for silence.
    /// </summary>
    static IEnumerable<SaveNotice> Told =>
        ScriptMgr.Instance.ScriptDoString("return told", out object? told) && told is string codes
            ? codes.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<SaveNotice>)
            : throw new InvalidOperationException("the script is gone");

    /// <summary>
    /// The save as the first version wrote it: without a hash, feedback, and the marks of answered requests.
    /// </summary>
    static string AsFirstVersion(string text)
    {
        var save = JsonNode.Parse(text)!.AsObject();
        save.Remove("sum");
        save.Remove("feedback");
        save["accounts"]!["tester"]!.AsObject().Remove("answered");
        return save.ToJsonString();
    }

    /// <summary>
    /// Sends the event for stage 1001 and runs one frame. The tests count each call as one more
    /// win.
    /// </summary>
    void Win()
    {
        GameSend.SendEvent(EVENT_SCENE_AUTO, 1001);
        Frames(1);
    }

    /// <summary>
    /// Ends the server, does something to its files, and returns how many wins the next server knows of.
    /// </summary>
    int WinsAfter(Action meanwhile)
    {
        // The old server has to end first, so that the files are changed while no server holds
        // them. An account without the variable for stage 1001 counts as 0 wins.
        server.Dispose();
        meanwhile();
        Start(options);
        LogIn();
        return login!.User.Variable.SingleOrDefault(one => one.Idx == VARIABLE_SECTOR_LEVEL_PASSED + 1001)?.Val32 ?? 0;
    }

    /// <summary>
    /// Needs no login, so it also works while the server lets nobody in; None means that nothing is
    /// in the way.
    /// </summary>
    SaveNotice Obstacle() =>
        (SaveNotice)ProtoUtils.ParseReply<SetEventRes>(Get(server.ApiUrl + "/v1/account/auth?user_id=tester")).Code;

    [Theory]
    [MemberData(nameof(Damage))]
    public void A_damaged_save_is_kept_aside_and_its_copy_is_played(string kind)
    {
        string? damaged = damage[kind](File.ReadAllText(file));
        // The copy has to be as recent as the save, since the only win must still be there.
        Assert.Equal(1, WinsAfter(damaged == null ? () => File.Delete(file) : () => File.WriteAllText(file, damaged)));
        Assert.Equal([SaveNotice.Restored], Told);
        // For the missing save both sides are null: there was nothing to keep aside.
        Assert.Equal(damaged, Directory.GetFiles(Files.Data, "*.bad").Select(File.ReadAllText).SingleOrDefault());

        // A second restart without damage adds no notice, so the restored save was written back
        // whole.
        Assert.Equal(1, WinsAfter(() => { }));
        Assert.Single(Told);
    }

    [Fact]
    public void With_the_copy_damaged_too_the_player_is_told_that_he_begins_anew()
    {
        Assert.Equal(0, WinsAfter(() => Array.ForEach([file, file + ".copy"], one => File.WriteAllText(one, "{"))));
        Assert.Equal([SaveNotice.Lost], Told);
        Assert.Equal(2, Directory.GetFiles(Files.Data, "*.bad").Length);
    }

    [Fact]
    public void A_save_of_the_first_version_loads_and_becomes_private()
    {
        int wins = WinsAfter(() =>
        {
            string old = AsFirstVersion(File.ReadAllText(file));
            // Deleting comes first because writing to an existing file would keep its permissions,
            // and the check of the file mode at the end would prove nothing. With the copy gone
            // too, the win can only come from the old text.
            File.Delete(file);
            File.Delete(file + ".copy");
            File.WriteAllText(file, old);
            File.WriteAllText(file + ".new", old); // left over from a killed program
        });

        Assert.Equal(1, wins);
        Assert.Empty(Told);
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Fact]
    public void A_second_server_lets_nobody_in_until_the_first_has_ended()
    {
        // Start puts the new server into the field, so the first is kept here to be ended later.
        StandInServer first = server;
        Start(options);
        Assert.Equal(SaveNotice.InUse, Obstacle());
        Win(); // on the link to the first
        first.Dispose();

        Assert.Equal(SaveNotice.None, Obstacle());
        // One win from the constructor and one made through the first server while the second was
        // waiting: the second has to read the save after the first has ended, not at its own
        // start.
        Assert.Equal(2, WinsAfter(() => { }));
    }

    [Fact]
    public void The_lock_holds_on_network_disks_too()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only there a program sees how its files are open.");
        string number = Directory
            .GetFiles("/proc/self/fd")
            .Where(one => File.ResolveLinkTarget(one, false)?.FullName == file + ".lock")
            .Select(one => Path.GetFileName(one))
            .Single();
        // The flags are in octal, and the last digit holds the access mode: 0 for reading, 1 for
        // writing, 2 for both.
        string flags = File.ReadLines($"/proc/self/fdinfo/{number}").Single(line => line.StartsWith("flags:"));
        Assert.EndsWith("1", flags); // open for writing: network disks lock no file that is open for reading only
    }

    [Fact]
    public void A_backup_that_is_put_back_meanwhile_is_kept_aside()
    {
        string backup = File.ReadAllText(file);
        Win();
        Win();
        Assert.Empty(Directory.GetFiles(Files.Data, "*.bad"));

        // The backup knows one win while the running server knows three. The server goes on from
        // its own state, so two more wins make five, and the backup is set aside once, unchanged.
        File.WriteAllText(file, backup);
        Win();
        Win();
        Assert.Equal(backup, File.ReadAllText(Directory.GetFiles(Files.Data, "*.bad").Single()));
        Assert.Equal(5, WinsAfter(() => { }));
    }

    [Fact]
    public void A_save_that_cannot_be_opened_is_not_replaced()
    {
        server.Dispose();
        using (new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Start(options);
            Assert.Equal(SaveNotice.Unreadable, Obstacle());
        }

        // The same server is asked again without a restart, so it has to try the file anew once it
        // is free.
        Assert.Equal(SaveNotice.None, Obstacle());
        Assert.Equal(1, WinsAfter(() => { }));
    }

    [Fact]
    public void An_unwritable_disk_is_reported_once_and_the_save_is_written_later()
    {
        Directory.CreateDirectory(file + ".new"); // a folder of that name fails every write, even one by root
        Win();
        Win();
        Assert.Equal([SaveNotice.Unwritable], Told);

        Directory.Delete(file + ".new");
        Win();
        Assert.Equal([SaveNotice.Unwritable, SaveNotice.WritableAgain], Told);
        // One win from the constructor, two while writing failed and one after: the failed writes
        // lost nothing.
        Assert.Equal(4, WinsAfter(() => { }));
    }

    [Fact]
    public void A_machine_that_has_lost_its_id_finds_the_account_that_played_last()
    {
        // Moves the clock so that "second" is clearly the later login. A known id still finds its
        // own account; an unknown one gets the latest.
        now += TimeSpan.FromMinutes(1);
        LogIn("second");
        Assert.Equal(("tester", "second"), (server.AccountOfDevice("tester"), server.AccountOfDevice("new id")));
    }
}
