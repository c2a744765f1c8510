/*
 * Follows audio events from their trigger to their end: delay, choice by weight, repetition,
 * interruption, fading by distance and reuse. A test defines an event, triggers it, moves time on
 * with Step and then looks at the sources in Playing or at the running events in lstEvent. Sources
 * and events end separately, so the two are checked apart. Step(0) gives the engine an update
 * without letting time pass, often just before the list is read.
 */
using Vorn.Tests;

namespace Orvel.Tests;

public class AudioEventTests : HeardTests
{
    public AudioEventTests()
    {
        // The sounds must exist before an event asks for them, since a missing file is silent and
        // would look like an event that failed.
        foreach (string file in new[] { "a", "b" })
            Write("Audio/" + file);
    }

    int Sounds => Playing.Count();

    [Fact]
    public void A_delayed_sound_can_be_stopped_before_it_begins()
    {
        Define("""{"md":0,"res":"a","delay":0.5}""");
        events.Trigger("hit", new() { str = 1, caller = 7 }, true);
        Step(0.2f);
        // The definition does not allow interruption and no force is used, yet a sound that still
        // waits is cancelled. The steps add up to 0.7 s, past the delay of 0.5 s, so it would have
        // been heard by now.
        events.InterruptByCaller(7, false);
        Step(0.5f);
        Assert.Equal(0, Sounds);
    }

    [Fact]
    public void A_playing_sound_is_stopped_only_if_it_may_be_interrupted_or_by_force()
    {
        Define("""{"md":0,"res":"a","delay":0.5}""");
        // Only this event sets "int" to 1 and so gives way without force; "hit" keeps the default
        // of -1.
        Define("""{"md":0,"res":"b","delay":0.5,"param":{"int":1,"vol":"1","pitch":"1"}}""", "yield");
        events.Trigger("hit", 1, 7, "", false, default, true);
        events.Trigger("yield", 1, 7, "", false, default, true);
        Step(0.3f);
        // At 0.3 s both still wait; at 0.6 s both have begun.
        Assert.Equal(0, Sounds);
        Step(0.3f);
        Assert.Equal(2, Sounds);
        events.InterruptByCaller(7, false);
        Step(0.05f);
        Assert.Equal(2, Sounds); // one of them fades
        // The fade is still running after 0.05 s and is over after 0.11 s.
        Step(0.06f);
        Assert.Equal(["a"], Playing.Select(source => source.sResCached));
        // With force the sound ends within the call, without a fade and without another step.
        events.InterruptByID("hit", true);
        Assert.Equal(0, Sounds);
    }

    [Fact]
    public void A_random_event_plays_one_of_its_parts_by_weight()
    {
        // A weight of 0 is never drawn, so the result is certain without a seed for the random
        // numbers.
        Define("""{"md":1,"child":[{"md":0,"res":"a","wt":0},{"md":0,"res":"b","wt":2}]}""");
        events.TriggerSimple("hit");
        Assert.Equal("b", Assert.Single(Playing).sResCached);
        Step(1.1f);
        Step(0);
        Assert.Empty(events.lstEvent);
    }

    [Fact]
    public void A_joint_event_plays_all_its_parts_that_have_a_chance()
    {
        // The second part has no chance because of its weight of 0, and the unknown kind 9 is
        // passed over without harm to the first.
        Define("""{"md":2,"child":[{"md":0,"res":"a"},{"md":0,"res":"b","wt":0},{"md":9}]}""");
        events.TriggerSimple("hit");
        Assert.Equal("a", Assert.Single(Playing).sResCached);
        Step(1.1f);
        Step(0);
        Assert.Empty(events.lstEvent);
    }

    [Fact]
    public void A_repeating_event_plays_again_and_again_until_it_is_stopped()
    {
        Define("""{"md":3,"res":"b","interval":0.5}""", "again");
        var again = events.TriggerSimple("again")!;
        Step(0.1f);
        Assert.Equal(1, Sounds);
        // The time is now 0.35 s and then 0.6 s, so the interval of 0.5 s is passed once and the
        // second sound joins the first.
        Step(0.25f);
        Step(0.25f);
        Assert.Equal(2, Sounds);
        again.Stop();
        Step(0);
        Assert.Empty(events.lstEvent);
    }

    [Fact]
    public void A_repeating_sound_is_heard_from_where_its_event_began()
    {
        Define("""{"md":3,"res":"a","interval":0.1}""");
        events.Trigger("hit", 1, 3, "", true, new(0, 0, 7), true);
        for (int i = 0; i < 3; i++)
        {
            Step(0.15f);
            // The caller is moved to the listener after every step. If repetitions followed it,
            // they would be heard at full volume and not at the half that belongs to 7 m.
            events.MoveByCaller(3, default);
        }
        Assert.Equal(3, Sounds);
        Assert.All(Playing, static source => Assert.Equal(0.5f, source.aud!.Volume, 1e-5)); // halved by 7 m
    }

    [Theory]
    [InlineData(GameAudioTriggerEventComponent.eMode.start)]
    [InlineData(GameAudioTriggerEventComponent.eMode.enable)]
    public void The_repeating_sounds_of_an_object_end_while_it_is_inactive_and_begin_again_with_it(
        GameAudioTriggerEventComponent.eMode mode
    )
    {
        Define("""{"md":3,"res":"a","interval":0.5}""", "crackle");
        Define("""{"md":0,"res":"b"}""", "bang");
        // The template is inactive, so its parts make no sound before they have their event and
        // mode, nor do the copies before Show.
        var template = new Node("fire") { Active = false };
        foreach (string sound in new[] { "crackle", "bang" })
        {
            var part = template.Add<GameAudioTriggerEventComponent>();
            part.sEvent = sound;
            part.mMode = mode;
        }
        // ToList matters: without it every later pass over the query would spawn three new nodes.
        var fires = Enumerable.Range(0, 3).Select(_ => Node.Spawn(template)!).ToList();
        void Show(bool on)
        {
            fires.ForEach(fire => fire.Active = on);
            Step(0.01f);
            Step(0.01f);
        }
        // The ids are sorted, since the order in which the nodes start their events is of no
        // interest here.
        string Running() => string.Join(' ', events.lstEvent.Select(ev => ev.ID).Order());
        Show(true);
        string whole = Running();
        Assert.Equal("bang bang bang crackle crackle crackle", whole);
        Show(false);
        Assert.Equal("bang bang bang", Running()); // a single sound plays to its end
        // The single sounds have to run out first, or the old ones would be counted among those
        // that begin again.
        Step(2);
        Step(0);
        Show(true);
        // In mode "enable" both events are triggered each time the object comes back. In mode
        // "start" the single sound is not triggered again, but the repeating one that was cut off
        // resumes.
        Assert.Equal(
            mode == GameAudioTriggerEventComponent.eMode.enable ? whole : "crackle crackle crackle",
            Running()
        );
        Step(2);
        Step(0);
        // After Renew an object counts as new, so in mode "start" too the single sound is heard
        // once more.
        fires.ForEach(fire => fire.Renew());
        Step(0);
        Assert.Equal("", Running());
        Show(true);
        Assert.Equal(whole, Running());
        // Destroying the objects must stop the repeating events, which would otherwise never leave
        // the list.
        fires.ForEach(Engine.Destroy);
        Step(2);
        Step(0);
        Assert.Equal("", Running());
    }

    [Fact]
    public void Unknown_and_empty_audio_events_are_silent()
    {
        ScriptMgr.Instance.ScriptDoString("ScriptInterface.AudioInterface.GameAudioMgr:PreloadEvent(nil)", out _);
        Assert.Empty(log.Errors);
        Define("null", "none");
        Define("""{"md":1}""", "nobody");
        // An unknown name gives null, but an event that is defined without content gives an
        // object. That object ends at the next step and goes to the pool, hence the two entries
        // there.
        Assert.Null(events.TriggerSimple("unheard"));
        Assert.NotNull(events.TriggerSimple("none"));
        Assert.NotNull(events.TriggerSimple("nobody"));
        Step(0);
        Assert.Empty(events.lstEvent);
        Assert.Equal(2, events.lstEvent_InactivePool.Count);
    }

    [Fact]
    public void A_finished_event_is_reused_but_never_for_one_of_another_prefix()
    {
        Define("""{"md":0,"res":"a"}""", "open", "ui");
        Define("""{"md":0,"res":"b"}""", "open");
        var first = events.TriggerSimple("ui.open");
        // Find goes by the bare id and does not know the prefix.
        Assert.Same(first, events.Find("open"));
        Assert.Null(events.Find("ui.open"));
        Step(2);
        Step(0);
        // Both events have the id "open", so a pool that looked only at the id would hand out the
        // wrong one here.
        Assert.NotSame(first, events.TriggerSimple("open"));
        Assert.Same(first, events.TriggerSimple("ui.open"));
        Assert.Empty(events.lstEvent_InactivePool);
    }

    [Fact]
    public void A_sound_grows_faint_as_its_event_moves_away()
    {
        Define("""{"md":0,"res":"a"}""");
        // The start lies 0.5 m away, where nothing is lost yet. The fade is full at 1 m and gone
        // at 13 m; at 7 m it is (13 - 7) / (13 - 1) = 0.5, and it multiplies the strength of 0.5.
        events.Trigger(
            "hit",
            new()
            {
                str = 0.5f,
                caller = 3,
                bDistanceFade = true,
                vEmitPos = new(0.5f, 0, 0),
            },
            true
        );
        Assert.Equal(0.5f, Assert.Single(Playing).aud!.Volume);
        foreach (var (distance, fade) in new[] { (7f, 0.5f), (13f, 0f), (1f, 1f) })
        {
            events.MoveByCaller(3, new(0, 0, distance));
            Step(0.01f);
            Assert.Equal(0.5f * fade, Assert.Single(Playing).aud!.Volume, 1e-5);
        }
    }

    [Fact]
    public void A_fight_full_of_sounds_allocates_nothing()
    {
        // The definition mixes chance, a joint event and a delay to reach several paths. The
        // platform's list of sounds gets its room in advance, so that its growth is not counted.
        Define("""{"md":1,"child":[{"md":0,"res":"a"},{"md":2,"child":[{"md":0,"res":"b","delay":0.01}]}]}""");
        ((NullPlatform)engine.Platform).Sounds.EnsureCapacity(1 << 16);
        void Second()
        {
            for (int i = 0; i < 50; i++)
            {
                events.Trigger(
                    "hit",
                    new()
                    {
                        str = 1,
                        caller = i,
                        bDistanceFade = true,
                    },
                    true
                );
                Step(0.02f);
                events.MoveByCaller(i, default);
            }
        }
        // Four rounds of one second each let pools and lists grow to their working size; only then
        // is a round measured.
        for (int i = 0; i < 4; i++)
            Second();
        Assert.Equal(0, Steady.Bytes(Second));
    }
}
