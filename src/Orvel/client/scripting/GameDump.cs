/*
 * Appends the state of the client to a StringBuilder that the caller supplies, as tab-indented
 * lines. DumpNexus picks the form for a role or a user, and a user's roles come back through it;
 * nested data goes through DumpTreeNode, which calls itself. Line writes the lines for all of
 * these. DumpModules and DumpListeners start from the client's global state instead of an
 * argument, and DumpToFile stores text that the caller has already put together.
 */
using System.Collections;
using System.Text;

namespace Orvel;

/// <summary>Writes the client's state as text for people who look for a fault.</summary>
public static class GameDump
{
    public static string _Indent2String(int indent) => new('\t', indent);

    /// <summary>Writes a node, and below it its children, indented by one more step.</summary>
    public static void DumpTreeNode(DataTreeNode? node, int indent, StringBuilder text)
    {
        if (node == null)
            return;

        Line(text, indent, node);
        // Without a child list the comparison is i < null, which is false, so the loop is skipped.
        // A root at indent 1 has its children at 2 and theirs at 3.
        for (int i = 0; i < node.lstChild?.Count; i++)
            DumpTreeNode(node.lstChild[i], indent + 1, text);
    }

    /// <summary>Writes a role, or a user with his records.</summary>
    public static void DumpNexus(DataTreeNexus? nexus, int indent, StringBuilder text)
    {
        // Null or any other kind of nexus writes nothing. A user starts at the left margin
        // whatever the indent.
        if (nexus is GameRole role)
            DumpRole(role, indent, text);
        else if (nexus is GameUser user)
            DumpUser(user, text);
    }

    static void DumpRole(GameRole role, int indent, StringBuilder text)
    {
        Line(text, indent, role);
        Line(text, indent, "Attr:");
        for (int i = 0; i < role.mAttr.Count; i++)
            DumpTreeNode(role.mAttr.At(i), indent + 1, text);
        Line(text, indent, "Var:");
        for (int i = 0; i < role.mVar.Count; i++)
            DumpTreeNode(role.mVar.At(i), indent + 1, text);
    }

    static void DumpUser(GameUser user, StringBuilder text)
    {
        Line(text, 0, user);
        Line(text, 0, "Role:");
        // Each role stands at indent 1 with its headings, and its attributes and variables at 2.
        for (int i = 0; i < user.lstRoles?.Count; i++)
            DumpNexus(user.lstRoles.At(i), 1, text);
        Line(text, 0, "Item:");
        for (int i = 0; i < user.mPackage.Count; i++)
            DumpTreeNode(user.mPackage.At(i), 1, text);
        Line(text, 0, "Attr:");
        for (int i = 0; i < user.mAttr.Count; i++)
            DumpTreeNode(user.mAttr.At(i), 1, text);
        DumpVarList(user.mVar, 0, text);
        // Quests, friends, mails and events are read from UserSelf, so for another user the dump
        // ends here.
        if (user is not UserSelf self)
            return;

        Line(text, 0, "Quest:");
        foreach (var quest in self.mQuestMgr.lstQuest)
            DumpTreeNode(quest, 1, text);
        Line(text, 0, "Friend:");
        foreach (var friend in self.mFriendManager.lstFriends)
            DumpFriend(friend, 1, text);
        DumpMails("MailSy:", self.mMailManager.mSystemMails, text);
        DumpMails("MailN:", self.mMailManager.mNormalMails, text);
        DumpMails("MailSp:", self.mMailManager.mSpecMails, text);
        Line(text, 0, "Event:");
        foreach (var ev in self.mUserEventMgr.lstEvent)
            DumpTreeNode(ev, 1, text);
    }

    static void DumpMails(string heading, MailList mails, StringBuilder text)
    {
        Line(text, 0, heading);
        for (int i = 0; i < mails.Count; i++)
            DumpTreeNode(mails.At(i), 1, text);
    }

    public static void DumpFriend(GameFriend friend, int indent, StringBuilder text) => Line(text, indent, friend);

    public static void DumpVarList(GameVariableList list, int indent, StringBuilder text)
    {
        Line(text, 0, "Var:");
        for (int i = 0; i < list.Count; i++)
            DumpTreeNode(list.At(i), indent + 1, text);
    }

    public static void DumpModules(StringBuilder text)
    {
        // Without a client the text is null, and Line still writes an empty line. The game mode
        // below is left out entirely when there is none.
        Line(text, 0, Client.Cur?.mChapterRun.GetDebugInfo());
        Line(text, 0, GameContext.mNetworkManager?.GetDebugInfo());
        if (GameContext.mCurGameMode is { } mode)
            Line(text, 0, mode.GetDebugInfo());
        Line(text, 0, GameContext.mNetControl?.GetDebugInfo());
        Line(text, 0, GameContext.mNetPackSessionMgr?.GetDebugInfo());
        Line(text, 0, WWWNotifier.GetDebugInfo());
        // No line break follows, so text that a caller appends next continues on this line.
        text.Append("cursc=").Append(GameContext.CurVornScene);
    }

    public static void DumpListeners(StringBuilder text)
    {
        if (UserSelf.Cur is { } user)
        {
            Line(text, 0, user.mPackage);
            _DumpListeners(user.mPackage.lstListener, text);
        }
        Line(text, 0, "WWWNotifier");
        _DumpListeners(WWWNotifier.lstListener, text);
        // The user is checked a second time because the listeners of WWWNotifier are listed in
        // between, with or without a user.
        if (UserSelf.Cur is not { } self)
            return;

        Line(text, 0, self.mVar);
        _DumpListeners(self.mVar.lstListener, text);
    }

    public static void _DumpListeners(IEnumerable listeners, StringBuilder text)
    {
        foreach (object? listener in listeners)
            Line(text, 1, listener);
    }

    /// <summary>Replaces the file of that name among the client's data.</summary>
    public static void DumpToFile(string name, string content) =>
        LocalFileUtils.CacheFileLocal("/" + name, Encoding.UTF8.GetBytes(content));

    /// <summary>
    /// An object is shown by its ToString, so overriding that changes the dump. For null, only the
    /// tabs and the line break are written.
    /// </summary>
    static void Line(StringBuilder text, int indent, object? what) =>
        text.Append('\t', indent).Append(what).Append('\n');
}
