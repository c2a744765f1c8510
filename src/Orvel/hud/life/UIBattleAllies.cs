/*
 * Fills two bars with the first two characters, in roster order, that share the hero's team.
 * OnUpdate looks them up again every 0.2 seconds but ages the speech bubbles on each call.
 * ShowChat finds the speaker's bar by ID and restarts that bar's bubble time.
 */
namespace Orvel;

/// <summary>
/// Shows the HP of up to two allies, and what they say. Scripts have to call <see cref="StartShow"/> first, and then
/// <see cref="OnUpdate"/> every frame.
/// </summary>
public sealed class UIBattleAllies : Component
{
    public const float DLG_TIME = 3;
    const float UpdateInterval = 0.2f;

    public UIPlayerHP? mAllyHP1;
    public UIPlayerHP? mAllyHP2;

    [NotData]
    public float fLastUpdateEllaps;

    /// <summary>
    /// Seconds that the first bar's bubble has been open; it grows only while the bubble is active.
    /// </summary>
    [NotData]
    public float fShowDlg1Ellaps;

    [NotData]
    public float fShowDlg2Ellaps;

    public void StartShow()
    {
        Clear(mAllyHP1);
        Clear(mAllyHP2);
        fShowDlg1Ellaps = fShowDlg2Ellaps = 0;
    }

    static void Clear(UIPlayerHP? bar)
    {
        bar.Show(false);
        bar?.HideDialog();
    }

    /// <summary>Does nothing; kept for scripts.</summary>
    public void OnBattleStart() { }

    public void OnUpdate()
    {
        if (!Node.IsLive)
            return;

        fLastUpdateEllaps += Clock.Delta;
        if (fLastUpdateEllaps >= UpdateInterval)
        {
            // Drops the excess instead of carrying it over, so a frame of one second causes one
            // refresh, not five.
            fLastUpdateEllaps = 0;
            Refresh();
        }
        EndSpeech(mAllyHP1, ref fShowDlg1Ellaps);
        EndSpeech(mAllyHP2, ref fShowDlg2Ellaps);
    }

    static void EndSpeech(UIPlayerHP? bar, ref float age)
    {
        if (bar is not { goDlg.Active: true })
            return;

        age += Clock.Delta;
        if (age > DLG_TIME)
            bar.HideDialog();
    }

    void Refresh()
    {
        PlayerObj? first = null;
        PlayerObj? second = null;
        var hero = HudParts.Hero;
        foreach (var character in new RosterWalk(GameContext.curGameMode?.mPlayerManager))
        {
            if (character == hero || character.GetTeam() != hero?.GetTeam())
                continue;

            // Later allies are ignored once both places are taken. With a single ally, second
            // stays null and is passed on as such.
            if (first == null)
                first = character;
            else
                second ??= character;
        }
        if (mAllyHP1.IsAlive())
            mAllyHP1.ShowPlayer(first);
        if (mAllyHP2.IsAlive())
            mAllyHP2.ShowPlayer(second);
    }

    /// <summary>
    /// A message from someone on neither bar is dropped.
    /// </summary>
    public void ShowChat(long id, string msg)
    {
        if (Shows(mAllyHP1, id))
            Speak(mAllyHP1!, msg, ref fShowDlg1Ellaps);
        else if (Shows(mAllyHP2, id))
            Speak(mAllyHP2!, msg, ref fShowDlg2Ellaps);
    }

    /// <summary>
    /// The player is checked before its ID is read, as a bar may have none.
    /// </summary>
    static bool Shows(UIPlayerHP? bar, long id) =>
        bar is { IsLive: true } && bar.mPlayer.IsAlive() && bar.mPlayer.GetID() == id;

    static void Speak(UIPlayerHP bar, string msg, ref float age)
    {
        bar.ShowDialog(msg);
        // Gives a new message its full three seconds, even if it replaces one that was about to
        // end.
        age = 0;
    }
}
