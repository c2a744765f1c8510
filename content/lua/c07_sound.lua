-- The base of screens with switches for music and sound, which their templates name "music" and "sound".

Class("SoundView", View)

function SoundView:ShowSoundSwitches()
  self.music.On = ClientSettings.bMusicOn
  self.sound.On = ClientSettings.bSoundEffOn
end

function SoundView:OnMusic(on)
  Mod.GameAudioSettings:SetMusicOn(on)
end

function SoundView:OnSound(on)
  Mod.GameAudioSettings:SetSoundOn(on)
end
