/*
 * Tests the board above a character: its HP bar, shield, gauge, name and speech. The constructor
 * wires a template by hand, gives it to the container and lets the container make the board for a
 * hero. Tests change the hero's attributes or ustates and then refresh the board, either directly
 * or through Frames, because the board takes over battle values when RefreshBattleInfo is called.
 */
using Vorn.Tests;

namespace Orvel.Tests;

public class InfoBoardTests : Arena
{
    readonly PlayerObj hero;
    readonly PlayerInfoBoard board;

    public InfoBoardTests()
    {
        var container = new Node("boards").Add<PlayerInfoBoardContainer>();
        var template = new Node("board", container.Node);
        var parts = template.Add<PlayerInfoBoard>();
        // Each control gets its own child node. Several share a type and so a node name, which is
        // why the board's fields and not the names tell them apart.
        T Part<T>()
            where T : Component, new() => new Node(typeof(T).Name, template).Add<T>();
        parts.goLogic = new Node("logic", template);
        (parts.ltxtName, parts.ltxtInfo1, parts.ltxtHPNum, parts.ltxtShieldHPNum) = (
            Part<UITextLocalize>(),
            Part<UITextLocalize>(),
            Part<UITextLocalize>(),
            Part<UITextLocalize>()
        );
        (parts.imHPBG, parts.imHPBar, parts.imShield) = (Part<Image>(), Part<Image>(), Part<Image>());
        (parts.imUsBarBG, parts.imUsBar, parts.imUsRoundBG, parts.imUsRound) = (
            Part<Image>(),
            Part<Image>(),
            Part<Image>(),
            Part<Image>()
        );
        (parts.goShield, parts.goDlg, parts.ltxtDlg, parts.ltxtDlg2) = (
            parts.imShield.Node,
            new Node("bubble", template),
            Part<UITextLocalize>(),
            Part<UITextLocalize>()
        );
        // The fields have to be filled before the container makes a board from the template, since
        // the tests read these same fields on the created board.
        container.goPrefabInfoBoard = template;
        hero = Hero();
        board = container.CreateInfoBoardForPlayer(hero)!;
        Assert.True(board.Node.IsLive);
    }

    bool BarShown => board.imHPBG!.Node.Active;

    void Frames(float seconds)
    {
        // Runs steps of 0.1 s, and a started tenth counts as a whole step. The engine goes first,
        // so that each refresh sees the state of its own frame.
        for (int i = 0; i < seconds / 0.1f; i++)
        {
            engine.Step(0.1f);
            board.RefreshBattleInfo();
        }
    }

    /// <summary>
    /// A rest of 0.4 is shown as 1, so a living character does not read 0, while 9999.9 is cut to
    /// 9999. From 10000 on one decimal is kept: 16250 rounds up to 16.3K. 2.5 million is still
    /// written in K, and 25 million in M.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(0.4f, "1")]
    [InlineData(9999.9f, "9999")]
    [InlineData(12345, "12.3K")]
    [InlineData(16250, "16.3K")]
    [InlineData(2.5e6f, "2500.0K")]
    [InlineData(2.5e7f, "25.0M")]
    [InlineData(3e9f, "3.0B")]
    public void HP_below_10000_is_written_as_a_whole_number_and_more_with_K_M_or_B(float hp, string text) =>
        Assert.Equal(text, PlayerInfoBoard._FormatHPStr(hp));

    [Fact]
    public void The_bar_of_an_enemy_shows_for_a_while_after_each_change()
    {
        board.SetModesForNPC();
        // Frames without a change come first, to show that the bar does not appear merely because
        // HP was read.
        Frames(0.2f);
        Assert.False(BarShown);
        hero.mAttr!.ChangeHPBy(-40);
        Frames(0.2f);
        // The hero starts with 100 HP, so a loss of 40 leaves 60 and fills 0.6 of the bar.
        Assert.Equal((true, 0.6f, "60"), (BarShown, board.imHPBar!.Amount, board.ltxtHPNum!.Text));
        // The bar is still there about 4.7 s after the change and gone at about 5.2 s, so its time
        // ends between the two.
        Frames(4.5f);
        Assert.True(BarShown);
        Frames(0.5f);
        Assert.False(BarShown);
    }

    [Fact]
    public void The_players_own_bar_stays_with_its_shield_until_a_ustate_shows_its_gauge()
    {
        board.SetModesForSelfPlayer();
        var ustates = hero.mUstateMgr!;
        (ustates.mUstateAttr.fShield, ustates.mUstateAttr.fShieldMax, ustates.mUstateAttr.sHeadText) = (
            25,
            50,
            "shielded"
        );
        board.RefreshBattleInfo();
        Assert.True(BarShown);
        Assert.True(board.goShield!.Active);
        Assert.Equal(0.5f, board.imShield!.Amount);
        Assert.Equal("25", board.ltxtShieldHPNum!.Text);
        Assert.Equal("shielded", board.ltxtInfo1!.Text);
        // Refreshing with unchanged values must allocate nothing, as it happens again and again
        // during a fight.
        Assert.Equal(0, Steady.Bytes(board.RefreshBattleInfo));

        (ustates.mStatus.fWarningRoundV, ustates.mStatus.fWarningRoundVMax) = (1, 4);
        // A gauge with a maximum above zero takes the place of bar, shield and head text together;
        // 1 of 4 fills a quarter.
        board.RefreshBattleInfo();
        Assert.False(BarShown);
        Assert.False(board.goShield.Active);
        Assert.True(board.imUsRoundBG!.Node.Active);
        Assert.Equal(0.25f, board.imUsRound!.Amount);
        Assert.False(board.ltxtInfo1.Node.Active);
    }

    [Fact]
    public void A_bar_takes_the_colour_of_its_characters_new_side()
    {
        // SetTeam is called on the hero, so he needs the link to this board for the change to
        // reach it.
        hero.mInfoBoard = board;
        board.csHPBarType = board.Node.Add<UIChildrenSwitcher>();
        // The return to Enemy at the end shows that the colour also changes back, not only away
        // from its first state.
        foreach (int team in new[] { Teams.Enemy, Teams.Own, Teams.Enemy })
        {
            hero.SetTeam(team, true);
            Assert.Equal(team == Teams.Own ? 1 : 0, board.csHPBarType.nLastState);
        }
    }

    [Fact]
    public void A_board_keeps_the_name_that_a_script_wrote_and_translates_no_players_name()
    {
        // The assignments run from left to right, so the board is switched off and then on, and
        // whatever it does on activation runs again.
        void Again() => (board.Node.Active, board.Node.Active) = (false, true);
        board.ltxtName!.Text = "Champion";
        Again();
        Assert.Equal("Champion", board.ltxtName.Text);
        board.SetShowName(true);
        // Verbatim marks the text as a player's name, to be shown as it is and not looked up as a
        // text to translate.
        Assert.Equal((hero.GetName(), true), (board.ltxtName.Text, board.ltxtName.Verbatim));
        board.SetModesForNPC();
        Again();
        Assert.Equal("", board.ltxtName.Text);
    }

    [Fact]
    public void Speech_shows_for_its_time_and_the_board_goes_with_its_character()
    {
        board.ShowDlg("hello", 0.5f, 2);
        Frames(0.3f);
        // The last argument of ShowDlg is 2, and the words are expected in the second text field.
        Assert.Equal((true, "hello"), (board.goDlg!.Active, board.ltxtDlg2!.Text));
        Frames(0.5f);
        Assert.False(board.goDlg.Active);
        hero.Node.Active = false;
        // The board notices in the next frame that its character was switched off.
        engine.Step(0.1f);
        Assert.False(board.Node.Active);
    }
}
