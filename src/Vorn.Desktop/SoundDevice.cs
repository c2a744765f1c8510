namespace Vorn.Desktop;
sealed class SoundDevice : IDisposable { public void Take(in SoundOrder o) { } public void Dispose() { } }
