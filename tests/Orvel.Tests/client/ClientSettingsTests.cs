namespace Orvel.Tests;

public class ClientSettingsTests : CleanState
{
    static void Load(string xml)
    {
        FillConfig(("ClientSettings", xml));
        ClientSettings.LoadConf();
    }

    [Fact]
    public void Each_kind_of_value_has_its_rule_for_what_is_missing_or_malformed()
    {
        ClientSettings.sLoginMusic = "old";
        Load(
            """
            <Any><Audio SoundFXVolume="0.8" SoundDistanceFallOffEnd="loud" ChatRecMaxLen="many"/><UI ErrorMsgColor="1,0.5" NotifyMsgColor="0.1,0.2,0.3"/>
            <Scene MaxSP=""/><Deep><Protect PassiveProtect_Ground="1,x,3" MaxProtectLevel="3"/></Deep>
            <Misc BotIdxUpperBound="abc" BattleReliveWithoutBuy="true"/><Network GateURL="" GateURLTest="https://test"/></Any>
            """
        );
        Assert.Equal(
            ("", 0.8f, 12f, 20),
            (
                ClientSettings.sLoginMusic,
                ClientSettings.fSoundFXVolume,
                ClientSettings.fSoundDistanceFallOffEnd,
                ClientSettings.fChatRecMaxLen
            )
        );
        string[] malformed =
        [
            "SoundDistanceFallOffEnd",
            "ChatRecMaxLen",
            "ErrorMsgColor",
            "PassiveProtect_Ground",
            "BotIdxUpperBound",
        ];
        Assert.Equal(malformed, log.Errors.Select(line => malformed.First(line.Contains)));
        Assert.Equal(
            (new Color(0, 0, 0, 1), new Color(0.1f, 0.2f, 0.3f, 1)),
            (ClientSettings.clErrorMsg, ClientSettings.clNotifyMsg)
        );
        Assert.Equal([""], ClientSettings.arAnchorAdaptionNarrowerDeviceModels);
        Assert.Equal(100, ClientSettings.fMaxSP);
        Assert.Equal([1, 0, 3], ClientSettings.fPassiveProtect_Ground);
        Assert.Empty(ClientSettings.fPassiveProtect_Fly);
        Assert.Equal(3, ClientSettings.nMaxProtectLevel);
        Assert.Equal((100000000L, false), (ClientSettings.nBotIdxUpperBound, ClientSettings.bBattleReliveWithoutBuy));
        Assert.Equal(("", "https://test"), (ClientSettings.sGateURL, ClientSettings.sGateURLTest));

        Load("""<A><Misc BotIdxUpperBound="5000" BattleReliveWithoutBuy="1"/></A>""");
        Assert.Equal(
            (5000L, true, 0.8f),
            (ClientSettings.nBotIdxUpperBound, ClientSettings.bBattleReliveWithoutBuy, ClientSettings.fSoundFXVolume)
        );
    }

    [Fact]
    public void Protection_is_read_only_together_with_the_scene()
    {
        Load("""<A><Protect MaxProtectLevel="3"/></A>""");
        Assert.Equal((10, 10), (ClientSettings.nMaxProtectLevel, ClientSettings.fPassiveProtect_Fly.Length));
    }

    [Fact]
    public void Flags_follow_those_of_the_command_line_and_keep_their_place()
    {
        Client.AddCommandLineFlags(["orvel", "B=cmd;C=1"]);
        Client.AddCommandLineFlags(["orvel", "B=again"]);
        Client.AddCommandLineFlags(["orvel"]);
        Load("""<A><Flags A="1" D="x"/><AutoRun/></A>""");
        Load("""<A><Flags A="2"/></A>""");
        Assert.Equal("B=cmd;C=1;B=again;A=2;D=x;Name=", ClientSettings.mFlags.ToString());
    }
}
