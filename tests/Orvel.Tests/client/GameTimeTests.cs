/*
 * Checks how GameTime turns server seconds into texts, hours, weekdays and days. The constructor
 * syncs the clock to a fixed noon with a zone offset of 28800 s (8 hours), so the expected values
 * do not depend on the machine's own clock or zone.
 */
namespace Orvel.Tests;

public class GameTimeTests : CleanState
{
    const int Noon = 1_700_020_800; // 2023-11-15 12:00:00 in the server's zone, a Wednesday

    public GameTimeTests() => GameTime.SyncTime(Noon, 28800);

    /// <summary>
    /// Noon + 43199 is the last second of the day and 43200 the first of the next. Hiding the day
    /// leaves the space before the time, and null options give date, hours and minutes.
    /// </summary>
    [Theory]
    [InlineData(0, "ShowToday=1;ShowSecond=1", "今天 12:00:00")]
    [InlineData(0, "SameDayHideDays=1", " 12:00")]
    [InlineData(-86400, "ShowToday=1", "2023-11-14 12:00")]
    [InlineData(-86400, "DiffDayHideHMS=1", "2023-11-14")]
    [InlineData(43199, "ShowToday=1;ShowSecond=1", "今天 23:59:59")]
    [InlineData(43200, null, "2023-11-16 00:00")]
    public void Times_are_shown_in_the_servers_zone(int later, string? options, string text) =>
        Assert.Equal(text, GameTime.TimeToString(Noon + later, options));

    /// <summary>
    /// The steps add up to 1.1 s, of which the whole second counts. At 12:00:01 the next 11:00 is
    /// 23 hours less one second away.
    /// </summary>
    [Fact]
    public void The_server_time_runs_on_between_two_answers_of_the_server()
    {
        engine.Step(0.5f);
        engine.Step(0.6f);
        Assert.Equal(Noon + 1, GameTime.CurServerTime);

        // One second past noon: the current hour has begun, and there is no hour 24.
        Assert.Equal(
            [3600 - 1, 23 * 3600 - 1, -1, 0],
            new[] { 13, 11, 12, 24 }.Select(GameTime.GetNextHourServerTimeLeftSecond)
        );
    }

    [Fact]
    public void Hours_weekdays_and_days_are_those_of_the_servers_zone()
    {
        Assert.Equal(12, GameTime.GetHourInDay(Noon));
        Assert.Equal(DayOfWeek.Wednesday, GameTime.GetWeekDay(Noon));
        Assert.Equal(
            (new(2023, 11, 6), new(2023, 12, 4)),
            (GameTime.GetDateTimeFirstMondayOfCurMonth(Noon), GameTime.GetDateTimeFirstMondayOfNextMonth(Noon))
        );
        // Noon + 43200 is midnight. A shift of 3600 starts the day at 01:00, so midnight still
        // belongs to the day before.
        Assert.Equal(
            (false, true),
            (GameTime.IsSameDay(Noon, Noon + 43200, 0), GameTime.IsSameDay(Noon, Noon + 43200, 3600))
        );
    }

    /// <summary>
    /// 90000 s are 25 hours, shown as one day with the rest dropped. Below a minute, seconds appear
    /// only on request.
    /// </summary>
    [Theory]
    [InlineData(90000, false, "1天")]
    [InlineData(3600, false, "1小时")]
    [InlineData(59, true, "59秒")]
    [InlineData(59, false, "0分钟")]
    public void Time_spans_are_shown_in_their_largest_unit(int seconds, bool showSeconds, string text) =>
        Assert.Equal(text, GameTime.FormatTimeSpanShort(seconds, showSeconds));
}
