/*
 * Sends the server input that it must turn away or clean, over HTTP and over the game connection,
 * and checks what comes back or gets stored. HTTP cases look either at the status line or at the
 * result code inside a parsed SetEventRes. Game cases send through GameSend and then read the
 * server's record or the client's chat list. Cases that use a player's id or name log in first,
 * while the gate case sets its options and restarts the server before it asks.
 */
using System.Net;

namespace Orvel.Tests;

/// <summary>
/// How the stand-in guards its players against other programs on the same machine, false names, and tags in chat lines.
/// </summary>
public class GateGuardTests : OnlineClient
{
    int CodeOf(string path) => ProtoUtils.ParseReply<SetEventRes>(Get(server.ApiUrl + path)).Code;

    /// <summary>
    /// Two pairs of rows differ in one value: the list path with and without an Origin, and the
    /// fault path with Faults null and not null.
    /// </summary>
    [Theory]
    [InlineData("/v1/server/list/", null, null, HttpStatusCode.OK)]
    [InlineData("/v1/server/list/", "https://a.page", null, HttpStatusCode.Forbidden)]
    [InlineData("/v1/unknown", null, null, HttpStatusCode.NotFound)]
    [InlineData("/fault?set=ban", null, null, HttpStatusCode.NotFound)]
    [InlineData("/fault?set=ban", null, "", HttpStatusCode.OK)]
    public async Task The_gate_refuses_web_pages_unknown_paths_and_faults_that_are_not_enabled(
        string path,
        string? origin,
        string? faults,
        HttpStatusCode status
    )
    {
        options.Listen = true;
        options.Faults = faults;
        RestartServer();
        using var request = new HttpRequestMessage(HttpMethod.Get, server.ApiUrl + path);
        if (origin != null)
            request.Headers.Add("Origin", origin);

        using var answer = await Web.Client.SendAsync(request, TestContext.Current.CancellationToken);
        Assert.Equal(status, answer.StatusCode);
    }

    [Fact]
    public void Mail_and_gifts_are_served_only_while_their_owner_is_logged_in()
    {
        LogIn();
        // Each path ends in ? or &, so that uid= can be appended as it is.
        string[] paths = ["/v1/mail?", "/v1/mail/delete?id=1&", "/v1/cdkey/use?cdkey=KILNFIRE&"];
        network.Exit();
        Assert.All(paths, path => Assert.Equal(RC_PEER_NO_USER, CodeOf($"{path}uid={UserFunc.CurUserID}")));
    }

    [Theory]
    [InlineData("""{"param0":["{\"reporterUserId\":ME,\"content\":\"rude\"}"]}""", RC_OK)]
    [InlineData("""{"param0":["{\"reporterUserId\":5,\"content\":\"rude\"}"]}""", RC_PEER_NO_USER)]
    [InlineData("""{"param0":7}""", RC_COMMON_INVALID_PROTOCOL)]
    public void A_report_is_kept_only_from_a_player_who_is_logged_in(string body, int code)
    {
        LogIn();
        // ME stands for the id of the player who has just logged in. The row with id 5 names
        // somebody who has not, and must store nothing.
        byte[] posted = System.Text.Encoding.UTF8.GetBytes(body.Replace("ME", $"{UserFunc.CurUserID}"));
        using var call = HttpCall.Post(server.ApiUrl + "/addreport.json", posted, "");
        Assert.Equal(code, ProtoUtils.ParseReply<SetEventRes>(call.Text).Code);
        Assert.Equal(code == RC_OK ? 1 : 0, server.Feedback().Length);
    }

    [Theory]
    [InlineData("<color=#F85B5B>系统</color>")]
    [InlineData("系统")]
    [InlineData("thirteen_long")]
    [InlineData("阿瓦")]
    public void A_name_that_is_taken_imitates_the_system_or_is_too_long_is_refused(string name)
    {
        LogIn();
        GameSend.SendEventString(EVENT_USER_NAME, name);
        // login was filled before the request, so it still holds the old name, and equality means
        // that the record kept it.
        Assert.Equal(login!.User.Name, server.RecordOf(UserFunc.CurUserID).Name);
    }

    /// <summary>
    /// A semicolon separates the fields of a chat argument (text=hello;sid=7), so it arrives in its
    /// full-width form, while = may stay. In the last row, taking out the inner &lt;/color&gt;
    /// joins the rest into a new &lt;color=...&gt; tag, so its bracket must come out full-width.
    /// </summary>
    [Theory]
    [InlineData("hi; there", "hi； there")]
    [InlineData("5f", "5f")]
    [InlineData("a=b", "a=b")]
    [InlineData("<color=#F85B5B>red</color>", "red")]
    [InlineData("<col</color>or=#F85B5B>red", "＜color=#F85B5B>red")]
    public void A_chat_line_arrives_whole_and_without_tags(string typed, string shown)
    {
        LogIn();
        ChatMsgList world = ChatMgr.Instance.mChatWorld;
        GameSend.SendChat("as the system", ChatDef.SystemChannel, 1, 0);
        GameSend.SendChatWFuncs(typed);
        Frames(1);
        Assert.Equal(shown, world.At(0)!.sText);
    }

    /// <summary>
    /// Tags do not count towards the limit of 6. In the first row 2 + 1 + 3 characters are visible,
    /// so nothing is cut; in the second, "seven " uses up all six and the closing tag is kept
    /// before the dots.
    /// </summary>
    [Theory]
    [InlineData("<color=#F85B5B>系统</color>:won", "<color=#F85B5B>系统</color>:won")]
    [InlineData("<color=#F85B5B>seven letters</color>", "<color=#F85B5B>seven </color>..")]
    public void A_line_is_cut_by_its_visible_characters(string line, string cut) =>
        Assert.Equal(cut, ColorTags.Shorten(line, 6));

    [Fact]
    public void A_page_in_place_of_an_answer_deletes_no_mail()
    {
        MailManager mails = UserSelf.Cur!.mMailManager;
        var mail = new GameMail(new() { Id = 1, ArgStr = "{}" });
        mails.AddUpdateMail(mail, false);
        _ = new FakeWeb { Answer = request => FakeWeb.Done(request, "<html>proxy</html>") };

        mails.RequestMailDel(mail);
        // The mail is marked invalid as soon as deletion is requested. DoUpdate then handles the
        // answer, and since that is no valid reply, the mark must be taken back.
        Assert.True(mail.IsInvalid());
        WWWNotifier.DoUpdate();
        Assert.False(mail.IsInvalid());
    }
}
