/*
 * Follows messages through LogMgr to their targets: the text in memory (sbLog), the console, the
 * log file and the upload to a server. SetFilter switches categories off by bits, and nLogOutType
 * selects the console, the file or neither, while sbLog is filled in any case. These settings are
 * static, so a test makes them before it logs. What reaches the console is collected in log, which
 * the tests read as Infos, Warnings and Errors.
 */
namespace Orvel.Tests;

public class LogMgrTests : CleanState
{
    [Fact]
    public void The_filter_drops_messages_but_neither_warnings_nor_errors()
    {
        LogMgr.SetFilter(LogMgr.LOG_DEBUG, false);
        LogMgr.nLogOutType = LogMgr.LOGTARG_NONE;
        LogMgr.Log(LogMgr.LOG_DEBUG, "dropped");
        // A message with several category bits passes as long as one of them is still on.
        LogMgr.Log(LogMgr.LOG_DEBUG | LogMgr.LOG_NETWORK, "kept");
        LogMgr.LogWarning(LogMgr.LOG_DEBUG, "odd");
        LogMgr.LogError(LogMgr.LOG_DEBUG, "broken", true);
        Assert.Equal("kept\nodd\nbroken\n", LogMgr.sbLog.ToString());
        // With LOGTARG_NONE the console stays silent, even for errors.
        Assert.Empty(log.Infos.Concat(log.Warnings).Concat(log.Errors));
    }

    [Fact]
    public void A_message_on_the_console_begins_with_the_time_of_the_server()
    {
        LogMgr.nLogOutType = 2; // any number but those of "none" and "file"
        LogMgr.Log(LogMgr.LOG_UI, "early");
        GameTime.SyncTime(1_700_000_000, 0);
        // 1,700,000,000 is 22:13:20 in UTC, and two seconds of engine time make it 22:13:22.
        // Before the clock is set the prefix is just [0].
        engine.Step(2);
        LogMgr.Log(LogMgr.LOG_UI, "later");
        LogMgr.LogWarning(LogMgr.LOG_UI, "bare");
        Assert.Equal(["[0]early", "[今天 22:13:22]later"], [log.Infos[0], log.Infos[^1]]);
        Assert.Equal(["bare"], log.Warnings);
    }

    [Fact]
    public void An_exception_is_logged_whatever_the_filter()
    {
        // Switches off all 32 category bits at once.
        LogMgr.SetFilter(0xFFFFFFFF, false);
        LogMgr.LogException(new InvalidOperationException("broken"));
        Assert.Contains("broken", log.Errors[^1]);
        Assert.Contains("broken", LogMgr.sbLog.ToString());
    }

    [Fact]
    public void The_log_in_memory_stays_small_and_keeps_the_newest_lines()
    {
        LogMgr.nLogOutType = LogMgr.LOGTARG_NONE;
        string line = new('x', 100_000);
        // Writes about six million characters, more than the log may hold, so old lines have to
        // go.
        for (int i = 0; i < 60; i++)
            LogMgr.Log(LogMgr.LOG_UI, $"{i}{line}");
        string all = LogMgr.sbLog.ToString();
        Assert.InRange(all.Length, 2_000_000, 4_300_000);
        // The text must begin with the number of a line, which shows that the cut falls between
        // lines.
        Assert.Matches(@"^\d+x", all);
        Assert.EndsWith($"59{line}\n", all);
    }

    [Fact]
    public void The_log_file_gets_each_line_and_is_reported_once_when_it_cannot_be_written()
    {
        LogMgr.nLogOutType = LogMgr.LOGTARG_FILE;
        Directory.CreateDirectory(Files.Data);
        LogMgr.LogError(LogMgr.LOG_UI, "one");
        Assert.Matches(@"^\d\d:\d\d  one\n\n$", File.ReadAllText(LogMgr.sLogFilePath));
        File.Delete(LogMgr.sLogFilePath);
        // A folder in the place of the file makes each write fail, yet three messages lead to a
        // single report.
        Directory.CreateDirectory(LogMgr.sLogFilePath);
        for (int i = 0; i < 3; i++)
            LogMgr.Log(LogMgr.LOG_UI, "two");
        Assert.StartsWith("the log file cannot be written", Assert.Single(log.Errors));
    }

    [Fact]
    public void An_error_is_logged_once_and_a_new_one_however_many_came_before()
    {
        // i / 2 yields each number twice, so 3000 calls carry 1500 different texts.
        for (int i = 0; i < 3000; i++)
            LogMgr.LogOnce(LogMgr.LOG_LUA, $"no item {i / 2}");
        Assert.Equal(1500, log.Errors.Count);
    }

    [Fact]
    public void The_upload_is_signed_and_its_answer_reaches_the_console()
    {
        // The answer carries both a message and an HTTP error; the console is to show the message,
        // 403.
        var web = new FakeWeb { Answer = r => FakeWeb.Done(r, """{"msg":403}""", "HTTP 500") };
        LogMgr.Log(LogMgr.LOG_UI, "a \"line\"");
        var upload = JsonValue.Parse(LogMgr.MakeUpload(1234, "secret"))!;
        Assert.Equal(["title", "body", "timestamp", "sign"], upload.Names);
        // The signature is the MD5 hash of the fields in alphabetical order, joined by & and
        // followed by the key. The JSON itself has another order, so the two must not be mixed up.
        // Without a user the title is "nouser".
        Assert.Equal(
            [
                "nouser",
                "a \"line\"\n\n",
                "1234",
                GameUtils.Hash_MD5_32("body=a \"line\"\n\n&timestamp=1234&title=nouser&secret", false),
            ],
            upload.Items.Select(v => v!.Text)
        );

        // The object is not kept here: creating it is enough to make it the current user, whose
        // alias and id form the title.
        _ = new UserSelf
        {
            src = new() { Alias = "Mika", Id = 77 },
        };
        LogMgr.PushLogCacheToServer();
        // The answer arrives through the engine's steps, so the loop drives the engine and waits
        // about 2.5 seconds at most.
        for (int i = 0; i < 500 && log.Errors.Count == 0; i++, Thread.Sleep(5))
            engine.Step(0);
        Assert.Equal(["403"], log.Errors);
        var sent = Assert.Single(web.Requests);
        Assert.Equal("POST", sent.Method);
        Assert.Equal("https://logs/v1/log/add", sent.Url);
        Assert.Equal("application/json", sent.Type);
        Assert.Null(sent.Headers);
        Assert.Equal("Mika-77", JsonValue.Parse(sent.Body)!.Member("title")!.Text);
        Assert.DoesNotContain("secret", sent.Body);
    }

    [Fact]
    public void Profiling_lines_wait_until_they_are_printed()
    {
        LogMgr.LogTempProfiling("load");
        Assert.Empty(LogMgr.sbLog.ToString());
        LogMgr.LogTempProfilingPrint();
        Assert.Equal("@@LD\t0.0000\tload\n\n", LogMgr.sbLog.ToString());
    }
}
