-- Game.Start runs once, after all scripts have been read. Game.Update runs every frame.

Game = {}

function Game.Update()
  RunJobs()
  Guide.Update()
end

-- Hands the client its configuration texts before anything reads a table: each table's holder reads its text once, at
-- its first use.
function Game.Start()
  local function bundle(file) return BundleUtils.BundleFromFile("conf/" .. file .. ".bytes", false) end
  Conf.ConfigBaseMgr:LoadAssetBundle(bundle("text"))
  Conf.ConfTableMgr:LoadAssetBundle(bundle("table"))
  Conf.ConfAMgr:LoadAssetBundle(bundle("act"))
  Conf.ConfChMgr:LoadAssetBundle(bundle("audio"))
  local sounds = Conf.ConfChMgr:GetAllConfig()
  for i = 0, sounds.Count - 1 do Sound.GameAudioMgr:LoadConfig(sounds[i]) end
  ClientSettings.LoadConf()
  -- Characters are pushed apart once in each step of a battle. If a step could be longer than this, heroes would walk
  -- through enemies at low frame rates. At 60 frames a second each frame is one step.
  ClientSettings.fBattleLogicUpdateMaxIntervalPerIterate = 0.02
  Guide.LoadTable()
  Mod.GameAudioSettings:SetSoundOn(Settings.Get("Audio", "1") ~= "0")
  Mod.GameAudioSettings:SetMusicOn(Settings.Get("Music", "1") ~= "0")
end
