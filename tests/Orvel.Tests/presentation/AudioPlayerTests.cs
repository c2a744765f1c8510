/*
 * Checks the player beneath the audio events: how it shares out a fixed set of sources for sounds,
 * keeps speech and music on sources of their own, and obeys the stored switches. The tests call
 * the player directly, set positions and priorities by hand, and move time with engine.Step where
 * a change needs it. The last tests turn to sources that belong to scenes and effects and take
 * their volume from ClientSettings. Much of this is static state, so a test sets the values it
 * relies on before it plays.
 */
namespace Orvel.Tests;

public class AudioPlayerTests : HeardTests
{
    /// <summary>
    /// Fills every public source with a file of its own, relying on sounds taking free sources in
    /// order, so that s3 is in source 3. Source 0 has played for 2 s, source 5 for the given time
    /// and the others for 1 s.
    /// </summary>
    void PlayAll(int priority, float longest)
    {
        for (int i = 0; i < GameAudioPlayer.PUB_AUDIOSRC_COUNT; i++)
            Write($"Audio/s{i}", 10);
        for (int i = 0; i < GameAudioPlayer.PUB_AUDIOSRC_COUNT; i++)
        {
            player.PlaySound($"s{i}", 1, 1, null);
            player.arAudioSrcPub[i].nPrior = priority;
            player.arAudioSrcPub[i].aud!.Position =
                i == 0 ? 2
                : i == 5 ? longest
                : 1;
        }
    }

    [Fact]
    public void When_all_sources_are_busy_the_same_file_or_the_oldest_sound_without_priority_gives_way()
    {
        PlayAll(priority: 1, longest: 5);
        // With priority 1 no source gives way to a new file, but a repeated file takes over its
        // own source in spite of the priority.
        Assert.Null(player.GetAudioSrc4Play("new"));
        Assert.Same(player.arAudioSrcPub[3], player.GetAudioSrc4Play("s3"));
        foreach (var source in player.arAudioSrcPub)
            source.nPrior = 0;
        Assert.Same(player.arAudioSrcPub[5], player.GetAudioSrc4Play("new"));
        // Source 5 now falls behind the 2 s of source 0.
        player.arAudioSrcPub[5].aud!.Position = 1.5f;
        // The first source is not replaced, and no other one has played longer.
        Assert.Null(player.GetAudioSrc4Play("new"));
        // A source that has stopped is free and is taken before any age is compared.
        player.arAudioSrcPub[7].aud!.Halt();
        Assert.Same(player.arAudioSrcPub[7], player.GetAudioSrc4Play("new"));
    }

    [Fact]
    public void A_sound_takes_as_many_random_numbers_whether_or_not_a_source_is_free()
    {
        Write("Audio/new");
        Define("""{"md":0,"res":"new","param":{"vol":"0.5,1","pitch":"0.9,1.1"}}""");
        // Starts from the same seed each time and returns the number that follows the event. If a
        // sound without a source skipped its draws for volume and pitch, this number would differ.
        uint After()
        {
            Rng.Seed(1);
            events.TriggerSimple("hit");
            return Rng.Next();
        }

        PlayAll(priority: 1, longest: 5);
        uint unheard = After();
        Assert.DoesNotContain(Playing, source => source.sResCached == "new");
        // Frees one source, so that the second run is heard while the first was not.
        player.arAudioSrcPub[0].aud!.Halt();
        Assert.Equal(After(), unheard);
        Assert.Contains(Playing, source => source.sResCached == "new");
    }

    [Fact]
    public void Volumes_are_scaled_down_when_their_sum_is_above_the_limit()
    {
        ClientSettings.fSoundFXChannelTotalVolumeLimit = 1;
        Write("Audio/a");
        // Together these are 0.8, below the limit of 1, so both keep their 0.4.
        player.PlaySound("a", 0.4f, 2, null);
        player.PlaySound("a", 0.4f, 2, null);
        engine.Step(0.01f);
        Assert.All(Playing, source => Assert.Equal((0.4f, 1f), (source.aud!.Volume, source.aud.Pitch)));
        player.PlaySound("a", 1.2f, 1, null);
        engine.Step(0.01f);
        // The sum of 0.4, 0.4 and 1.2 is twice the limit.
        Assert.Equal([0.2f, 0.2f, 0.6f], Playing.Select(source => MathF.Round(source.aud!.Volume, 5)));
    }

    [Fact]
    public void Speech_has_its_own_source_and_with_NoInterupt_never_cuts_other_speech_short()
    {
        Write("Audio/hello");
        Write("Audio/bye");
        player.PlaySpeech("hello", 1, null);
        // The option protects the speech that is already running: the new one is dropped, not
        // queued.
        player.PlaySpeech("bye", 1, "NoInterupt=1");
        Assert.Equal("hello", player.Speech!.sResCached);
        player.InterruptSpeech();
        // Time has to pass before the interrupted speech is silent; after that the same call with
        // the same option succeeds.
        engine.Step(0.2f);
        Assert.False(player.Speech.aud!.IsPlaying);
        player.PlaySpeech("bye", 1, "NoInterupt=1");
        Assert.Equal("bye", player.Speech.sResCached);
        // Speech does not appear among the public sources and so takes none away from sounds.
        Assert.Empty(Playing);
    }

    [Fact]
    public void Sounds_come_from_their_bundle_once_and_missing_ones_are_silent()
    {
        // The bundle has a name in small letters while the request has capitals, so the name is
        // lowered on the way. The second request must give the very same clip.
        LocalFileUtils.CacheFileLocal("/audio/ui/rune_arm.bytes", Zip(("rune_arm.wav", Wave(2))));
        var clip = AudioResourceMgr.Instance.GetAudio("ui/Rune_Arm");
        Assert.Equal(2, clip!.Length);
        Assert.Same(clip, AudioResourceMgr.Instance.GetAudio("ui/Rune_Arm"));
        player.PlaySound("nothing", 1, 1, null);
        Assert.Empty(Playing);
    }

    [Fact]
    public void Music_goes_on_when_it_is_asked_for_again_unless_a_restart_is_forced()
    {
        Write("Music/kiln", 5);
        player.PlayMusic("kiln", false);
        player.SetMusicVolume(0.5f);
        engine.Step(1);
        player.PlayMusic("kiln", false);
        // The position of 1 s shows that the piece went on, and the volume set in between is kept
        // as well.
        Assert.Equal(("kiln", 1f, 0.5f), (player.GetCurMusicName(), player.Music!.Position, player.Music.Volume));
        player.PlayMusic("kiln", true);
        Assert.Equal(0, player.Music.Position);
    }

    [Fact]
    public void The_volume_of_music_fades_evenly()
    {
        Write("Music/kiln", 5);
        player.PlayMusic("kiln", false);
        player.SetMusicVolume(0.5f);
        player.MusicVolumeFade(0, 1);
        engine.Step(0.5f);
        // Halfway from 0.5 to 0 within one second is 0.25.
        Assert.Equal(0.25f, player.GetMusicVolume(), 1e-5);
    }

    [Fact]
    public void Music_begins_again_at_its_end()
    {
        Write("Music/kiln", 5);
        player.PlayMusic("kiln", false);
        // Six seconds of a piece that lasts five leave it at second 1 of its next round.
        for (int i = 0; i < 6; i++)
            engine.Step(1);
        Assert.Equal((true, 1f), (player.IsPlayingMusic(), player.Music!.Position));
    }

    [Fact]
    public void A_missing_piece_ends_the_music()
    {
        Write("Music/kiln", 5);
        player.PlayMusic("kiln", false);
        // The failed request does not leave the old piece running: name, playback and volume are
        // all cleared.
        player.PlayMusic("missing", false);
        Assert.Equal(("", false, 0f), (player.GetCurMusicName(), player.IsPlayingMusic(), player.GetMusicVolume()));
    }

    [Fact]
    public void The_switches_for_sounds_and_music_are_stored_and_music_comes_back_with_its_own()
    {
        Write("Music/kiln", 5);
        Write("Audio/a");
        player.PlayMusic("kiln", false);
        var settings = GameAudioSettings.Instance;
        settings.SetMusicOn(false);
        settings.SetSoundOn(false);
        // The fallback of 1 differs from the expected 0, so this passes only if the switches were
        // really stored.
        Assert.Equal((0, 0), (Settings.Get("Music", 1), Settings.Get("Audio", 1)));
        player.PlaySound("a", 1, 1, null);
        Assert.False(player.IsPlayingMusic());
        Assert.Empty(Playing);
        settings.SetMusicOn(true);
        Assert.True(player.IsPlayingMusic());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Neither_switch_changes_the_piece_of_music_that_was_asked_for_last(bool askedInSilence)
    {
        Write("Music/market", 5);
        Write("Music/kiln", 5);
        var settings = GameAudioSettings.Instance;
        // In the second case music is off when the piece is requested, so the request and its
        // volume have to be remembered until it is switched on.
        settings.SetMusicOn(!askedInSilence);
        // The scene has a piece of its own, which a careless restart after the switch would bring
        // back in place of the later request.
        GameContext.curGameMode = new(new() { mSceneConf = new() { Music = "market" } });
        settings.ApplyAudioSetting();
        player.PlayMusic("kiln", false);
        player.SetMusicVolume(0.3f);
        settings.SetMusicOn(askedInSilence);
        // Each switch goes off and on again, also the one for sounds, and neither may disturb
        // name, playback or volume.
        foreach (var change in new Action<bool>[] { settings.SetMusicOn, settings.SetSoundOn })
        {
            change(false);
            change(true);
            Assert.Equal(
                ("kiln", true, 0.3f),
                (player.GetCurMusicName(), player.IsPlayingMusic(), player.GetMusicVolume())
            );
        }
        settings.ApplyAudioSetting(); // the next scene, or the end of a story that had a piece of its own
        Assert.Equal("market", player.GetCurMusicName());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Music_that_a_script_has_stopped_stays_silent_when_music_is_switched_on_again(bool stoppedWhileOff)
    {
        Write("Music/market", 5);
        Write("Music/kiln", 5);
        var settings = GameAudioSettings.Instance;
        player.PlayMusic("kiln", false);
        // In this case the stop meets a piece that was requested in silence and never heard; it
        // has to be forgotten too.
        if (stoppedWhileOff)
        {
            settings.SetMusicOn(false);
            player.PlayMusic("market", false);
        }
        AudioInterface.StopMusic();
        settings.SetMusicOn(false);
        settings.SetMusicOn(true);
        Assert.False(player.IsPlayingMusic());

        // The stop holds only until the next request, even if that one comes while music is off.
        settings.SetMusicOn(false);
        player.PlayMusic("kiln", false); // the next scene
        settings.SetMusicOn(true);
        Assert.Equal(("kiln", true), (player.GetCurMusicName(), player.IsPlayingMusic()));
    }

    [Fact]
    public void Sounds_of_a_scene_take_the_volume_once()
    {
        ClientSettings.fSoundFXVolume = 0.5f;
        var scene = new Node("scene");
        var source = new Node("brook", scene).Add<SoundSource>();
        source.Volume = 0.8f;
        scene.Add<AudioSrcVolumeAdjustComponent>();
        AudioSrcVolumeAdjustComponent.ProcAudioSrcVolumeInChildren(source);
        // 0.8 times 0.5 is 0.4. If both the component and the call applied the setting, it would
        // be 0.2.
        Assert.Equal(0.4f, source.Volume);
        ClientSettings.bSoundEffOn = false;
        AudioSrcVolumeAdjustComponent.ProcAudioSrcVolumeInChildren(source);
        Assert.False(source.Active);
    }

    [Fact]
    public void Sounds_of_an_effect_follow_the_settings_at_each_use()
    {
        ClientSettings.fSoundFXVolume = 0.5f;
        var template = new Node("blast") { Active = false };
        template.Add<AudioSrcVolumeAdjustComponent>();
        new Node("bang", template).Add<SoundSource>().Volume = 0.8f;
        // This source sits on an inactive node and shows below that such a node is left alone.
        new Node("later", template) { Active = false }
            .Add<SoundSource>()
            .Volume = 0.8f;
        var effect = Node.Spawn(template)!;
        // Two uses in a row with sounds on must both give 0.4, so Renew has to bring back the 0.8
        // before the setting is applied. The use after the silent one shows that the source is
        // switched on again.
        foreach (bool on in (bool[])[true, true, false, true])
        {
            ClientSettings.bSoundEffOn = on;
            effect.Renew();
            effect.Active = true;
            var bang = effect.Find("bang")!.Get<SoundSource>()!;
            var later = effect.Find("later")!.Get<SoundSource>()!;
            Assert.Equal(on, bang.Active);
            Assert.Equal(on ? 0.4f : 0.8f, bang.Volume);
            Assert.True(later.Active);
            Assert.Equal(0.8f, later.Volume);
        }
    }
}
