-- A newcomer's first battle teaches its keys one after the other, without holding him up. During the lessons, the
-- enemies of the first wave only watch (see e09_first_wave.lua), and the clock for stars and time limits stands still.

BattleFeature("KeysGuide")

local PRAISE_SECONDS = 4
local ULTRA_REACH = 3.5     -- metres
local RING_SCALE = 1.1

local Slot = enum.ePlayerSkillChain
local Unlocks = Mod.FuncOpenMgr

-- Shown until he has walked. Whoever fights first learns the lessons meanwhile.
local WALKING = {text = "用 W A S D、方向键或左边的摇杆走动"}

-- A lesson is learnt when the slots "first" to "last" have been used "times" times.
local LESSONS = {
  {text = "按 J 出拳，连按就是连招", first = Slot.attack, last = Slot.attack, times = 3},
  {text = "按空格闪避，那一瞬间不会受伤", first = Slot.dodge2, last = Slot.dodge2, times = 1},
  {text = "按 H、U、I 用招式", first = Slot.combo1, last = Slot.combo3, times = 1},
}
local PRAISE = {text = "就这么打！火槽满了按 O 放大招", first = Slot.ultra}

function KeysGuide.Applies(battle)
  return battle.SceneIdx == Id.SCENE_MARKET and Unlocks:DetectGuideStart() == Id.GUIDE_KEYS
end

-- Called when the lessons are over, or when the player has beaten the first wave without them.
function KeysGuide:BeginInEarnest()
  BattleLua.Feature(FirstWave):BeginInEarnest()
  self:EndClockStop()
end

function KeysGuide:OnNPCGroupCleared()
  self:BeginInEarnest()
end

function KeysGuide:EndClockStop()
  if IsAlive(self.clockStop) then
    Destroy(self.clockStop)
  end
end

function KeysGuide:OnBattleStart()
  self.clockStop = Node.new("Lessons")
  self.clockStop:Add(BattlePauseTimeComp)
end

function KeysGuide:OnSkillBtnsInit(buttons)
  self.buttons = buttons.panel.arSkBtns
end

function KeysGuide:OnPlayerSelfSet(hero)
  self.hero = hero
  self.number = self.number or 1
  self.uses = 0
  self.listener = self.listener or ScriptObject.new("KeysListener", {self})
  hero.mBattleSkills:AddLuaListener(self.listener, nil)
end

function KeysGuide:OnSkillStart(chain)
  local lesson = LESSONS[self.number]
  if not lesson or chain.mChainType < lesson.first or chain.mChainType > lesson.last then
    return
  end
  self.uses = self.uses + 1
  if self.uses < lesson.times then
    return
  end
  self.number = self.number + 1
  self.uses = 0
  if self.number > #LESSONS then
    self.praise = PRAISE_SECONDS
    Unlocks:MarkGuideDoneByIdx(Id.GUIDE_KEYS)
    self:BeginInEarnest()
  end
end

-- Whether the ultra would hit somebody. The praise waits for that, since it has the player press the ultra's key.
function KeysGuide:HasTarget()
  return self.battle:ScanOneTarget(self.hero:GetTeam(), self.hero:GetPos(), ULTRA_REACH, "", nil) ~= nil
end

-- The lesson to show now. Nil while a form shows, while the praise waits, and when all is over. To be called once a
-- frame, since it also counts the praise's seconds.
function KeysGuide:Due(seconds)
  local state = self.hero:GetState()
  self.hasWalked = self.hasWalked or state == ePlayerState.move or state == ePlayerState.movefast
  if self.over or Battle.UI:GetActiveForm() then
    return nil
  end
  if not self.hasWalked then
    return WALKING
  end
  if not self.praise then
    return LESSONS[self.number]
  end
  if not self:HasTarget() then
    return nil
  end
  self.praise = self.praise - seconds
  self.over = self.praise <= 0
  return PRAISE
end

function KeysGuide:OnUpdate(seconds)
  local isUnderWay = self.hero and self.battle.IsRunning
  self:Show(isUnderWay and self:Due(seconds) or nil)
end

function KeysGuide:Show(lesson)
  if lesson ~= self.shown then
    self.shown = lesson
    Guide.Overlay():HideAll()
    Guide.Overlay():ShowTipText(lesson and lesson.text)
  end
  if lesson and lesson.first then                  -- in each frame, since the button moves with the window's shape
    Guide.Overlay():ShowTipClick(self.buttons[lesson.first], RING_SCALE)
  end
end

function KeysGuide:OnBattleEnd(result)
  self.over = true
  self:Show(nil)
end

function KeysGuide:OnLeave()
  self:EndClockStop()
  if self.listener then
    self.listener:Release()
  end
end

-- Listens to the hero's skills. The client calls the members that are named after the events.
Class("KeysListener")

function KeysListener:Init(guide)
  self.guide = guide
end

function KeysListener:OnSkillStart(skill, chain)
  self.guide:OnSkillStart(chain)
end
