/*
 * Tests how ClientSettings fills its static fields from XML: what a missing, empty or malformed
 * attribute becomes, and what a second file leaves alone. Load places the text in the
 * configuration and runs LoadConf, and the tests then compare the fields and the logged errors.
 * The fields outlast a single Load, so calling it twice within a test shows how files are layered.
 */
namespace Orvel.Tests;

public class ClientSettingsTests : CleanState
{
    static void Load(string xml)
    {
        FillConfig(("ClientSettings", xml));
        ClientSettings.LoadConf();
    }

    [Fact]
    public void Missing_and_malformed_settings_follow_the_rule_of_their_type()
    {
        // The field is given a value first, to show that an attribute missing from a group that is
        // present resets it to an empty string.
        ClientSettings.sLoginMusic = "old";
        // The groups are found at different depths: Protect lies one level deeper than the others,
        // inside Deep.
        Load(
            """
            <Any><Audio SoundFXVolume="0.8" SoundDistanceFallOffEnd="loud" ChatRecMaxLen="many"/><UI ErrorMsgColor="1,0.5" NotifyMsgColor="0.1,0.2,0.3"/>
            <Scene MaxSP=""/><Deep><Protect PassiveProtect_Ground="1,x,3" MaxProtectLevel="3"/></Deep>
            <Misc BotIdxUpperBound="abc" BattleReliveWithoutBuy="true"/><Network GateURL="" GateURLTest="https://test"/></Any>
            """
        );
        Assert.Equal("", ClientSettings.sLoginMusic);
        Assert.Equal(0.8f, ClientSettings.fSoundFXVolume);
        Assert.Equal(12, ClientSettings.fSoundDistanceFallOffEnd); // the default, as with the other malformed numbers
        Assert.Equal(20, ClientSettings.fChatRecMaxLen);
        string[] malformed =
        [
            "SoundDistanceFallOffEnd",
            "ChatRecMaxLen",
            "ErrorMsgColor",
            "PassiveProtect_Ground",
            "BotIdxUpperBound",
        ];
        // The comparison covers order and number, one error for each malformed value. The empty
        // MaxSP and the flag "true" are not in the list, so they are read without a complaint.
        Assert.Equal(malformed, log.Errors.Select(line => malformed.First(line.Contains)));
        Assert.Equal(
            (new Color(0, 0, 0, 1), new Color(0.1f, 0.2f, 0.3f, 1)),
            (ClientSettings.clErrorMsg, ClientSettings.clNotifyMsg)
        );
        Assert.Equal([""], ClientSettings.arAnchorAdaptionNarrowerDeviceModels);
        Assert.Equal(100, ClientSettings.fMaxSP);
        // In a list a malformed item becomes 0 and its neighbours keep their places, whereas a
        // missing list is empty.
        Assert.Equal([1, 0, 3], ClientSettings.fPassiveProtect_Ground);
        Assert.Empty(ClientSettings.fPassiveProtect_Fly);
        Assert.Equal(3, ClientSettings.nMaxProtectLevel);
        // The text "true" does not set a flag; "1" does, as the next test shows.
        Assert.Equal((100000000L, false), (ClientSettings.nBotIdxUpperBound, ClientSettings.bBattleReliveWithoutBuy));
        Assert.Equal(("", "https://test"), (ClientSettings.sGateURL, ClientSettings.sGateURLTest));
    }

    [Fact]
    public void A_second_file_changes_only_the_groups_that_it_has()
    {
        Load("""<A><Audio SoundFXVolume="0.8"/></A>""");
        Load("""<A><Misc BotIdxUpperBound="5000" BattleReliveWithoutBuy="1"/></A>""");
        Assert.Equal(5000, ClientSettings.nBotIdxUpperBound);
        Assert.True(ClientSettings.bBattleReliveWithoutBuy);
        Assert.Equal(0.8f, ClientSettings.fSoundFXVolume);
    }

    [Fact]
    public void Protection_is_read_only_from_a_file_with_settings_of_the_scene()
    {
        // Without a Scene element the 3 is not taken over.
        Load("""<A><Protect MaxProtectLevel="3"/></A>""");
        Assert.Equal(10, ClientSettings.nMaxProtectLevel); // the default
        Assert.Equal(10, ClientSettings.fPassiveProtect_Fly.Length);
    }

    [Fact]
    public void Flags_of_the_file_follow_those_of_the_command_line_and_keep_their_order()
    {
        Client.AddCommandLineFlags(["orvel", "B=cmd;C=1"]);
        Client.AddCommandLineFlags(["orvel", "B=again"]);
        Client.AddCommandLineFlags(["orvel"]);
        Load("""<A><Flags A="1" D="x"/><AutoRun/></A>""");
        Load("""<A><Flags A="2"/></A>""");
        // Repeated flags of the command line are kept side by side, as B shows. A flag of a later
        // file replaces the earlier one in its place, so A=2 stands before D although it was read
        // after it.
        Assert.Equal("B=cmd;C=1;B=again;A=2;D=x;Name=", ClientSettings.mFlags.ToString());
    }
}
