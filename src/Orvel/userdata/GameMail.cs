/*
 * Wraps a mail event whose text is a JSON object, which the constructor parses once. Texts are
 * looked up in the extension or the body first and then in the table row for the mail's type,
 * while the flags and the operation come from the extension alone if there is one. Read,
 * extracted, deleted and expired are bits of the record's status, so they follow the record that
 * UpdateSrc puts in.
 */
using System.Text;

namespace Orvel;

/// <summary>One mail. Its own texts override those that the table has for its kind.</summary>
public sealed class GameMail : DataTreeNode
{
    const int TopMostBelow = 999;

    public MailConf? conf;
    public Entity.Event src;
    public JsonValue jdSrcBody;

    /// <summary>The mail's body, if that is a JSON object itself.</summary>
    public JsonValue? jdSrcExtension;

    /// <summary>Throws if the record's text is no JSON object.</summary>
    public GameMail(Entity.Event record)
    {
        src = record;
        conf = MailConfMgr.Instance.FindByType(record.ArgA);
        jdSrcBody = JsonValue.Parse(record.ArgStr) is { Kind: JsonKind.Object } body
            ? body
            : throw new FormatException($"mail {record.Id} has no JSON object as its text");
        // Only a body that starts with a brace is parsed again; plain text or an empty body leaves
        // the extension null.
        if (Body("body") is ['{', ..] extension)
            jdSrcExtension = JsonUtils.ParseString(extension);
    }

    public int type => src.ArgA;
    public int status => src.Status;
    public long id => src.Id;

    public string Sender => First(Extension("sender"), conf?.sender);
    public string Title => First(Body("title"), conf?.title);
    public string Content => First(Extension("content"), First(Body("body"), conf?.content));

    // A mail with an extension ignores the table here: members that the extension lacks have defaults.
    public bool IsVisible => jdSrcExtension != null ? Flag("visible", 1) : conf == null || conf.nVisibility > 0;
    /// <summary>
    /// Without an extension the row's idx decides: 998 is topmost, 999 is not.
    /// </summary>
    public bool IsTopMost => jdSrcExtension != null ? Flag("topmost", 0) : conf != null && conf.idx < TopMostBelow;
    public bool NoDelete => jdSrcExtension != null ? Flag("nodelete", 0) : conf != null && conf.nNoDelete > 0;
    public FunctionParamSet? MailOP => jdSrcExtension != null ? new(Extension("op")) : conf?.fps;

    public bool IsNew() => !Has(MAIL_STATUS_READ);

    public bool IsReaded() => Has(MAIL_STATUS_READ);

    /// <summary>
    /// Either bit is enough, as Has looks for any of the given flags.
    /// </summary>
    public bool IsInvalid() => Has(MAIL_STATUS_DELETED | MAIL_STATUS_EXPIRED);

    public bool HasItem() => src.Args.Count > 0;

    public bool CanExtractItem() => HasItem() && !Has(MAIL_STATUS_EXTRACTED);

    public ItemContainer GetItemList()
    {
        // Each call builds new temporary items, so changes to the result do not reach the mail.
        var items = new ItemContainer();
        foreach (var arg in src.Args)
            items.AppendItem(Item.CreateTempItem(arg.Idx, arg.Num), false);
        return items;
    }

    /// <summary>
    /// Status, type and attached items follow the new record, but conf and the parsed texts stay as
    /// the constructor set them.
    /// </summary>
    public void UpdateSrc(Entity.Event record) => src = record;

    public override long GetNodeID() => src.Id;

    public override int GetNodeType() => OBJECT_MAIL;

    public override int GetNodeStatus() => src.Status;

    public override string ToString()
    {
        var text = new StringBuilder($"{id},{type},{status},{GameTime.GetDateTimeByTime32(src.Stamp)}")
            .Append(First(Content, conf?.title))
            .Append('[');
        var items = GetItemList();
        for (int i = 0; i < items.Count; i++)
            text.Append(items.At(i)!.name_count).Append(',');
        return text.Append(']').ToString();
    }

    bool Has(int flags) => (src.Status & flags) != 0;

    string Body(string name) => Text(jdSrcBody, name);

    string Extension(string name) => Text(jdSrcExtension, name);

    /// <summary>
    /// A missing member takes the given default, so "visible" counts as 1 and is true, while a
    /// value of 0 makes it false.
    /// </summary>
    bool Flag(string name, int missing) => JsonUtils.JsonToInt(Member(jdSrcExtension, name), missing) > 0;

    static string First(string text, string? otherwise) => text != "" ? text : otherwise ?? "";

    static string Text(JsonValue? from, string name) => Member(from, name)?.Text ?? "";

    static JsonValue? Member(JsonValue? from, string name) => from?.Has(name) == true ? from.Member(name) : null;
}
