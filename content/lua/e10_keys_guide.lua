-- A newcomer's first battle teaches its keys one after the other, without holding him up. The battle's own hint, which
-- shows while he does nothing, has the same place on the screen and comes first. The enemies of the first wave only
-- watch him meanwhile: a player who is being hit reads nothing.

BattleFeature("KeysGuide")

local PRAISE_SECONDS = 4
local RING_SCALE = 1.1

local Slot = enum.ePlayerSkillChain
local Unlocks = Mod.FuncOpenMgr

-- A lesson is learnt when the slots "first" to "last" have been used "times" times. The first lesson has no slots, and
-- is learnt by walking.
local WALKING = 1
local LESSONS = {
  {text = "用 W A S D、方向键或左边的摇杆走动"},
  {text = "按 J 出拳，连按就是连招", first = Slot.attack, last = Slot.attack, times = 3},
  {text = "按空格闪避，那一瞬间不会受伤", first = Slot.dodge2, last = Slot.dodge2, times = 1},
  {text = "按 H、U、I 用招式", first = Slot.combo1, last = Slot.combo3, times = 1},
}

function KeysGuide.Applies(battle)
  return battle.SceneIdx == Id.SCENE_MARKET and Unlocks:DetectGuideStart() == Id.GUIDE_KEYS
end

function KeysGuide:OnNPCBuild(npc)
  local hasBrain = npc.sDefaultAIName and npc.sDefaultAIName ~= ""
  if hasBrain and not self.isSerious then
    npc:StartAI("s/OnlookerAI")
  end
end

-- Called when the lessons are over: the enemies who only watch begin to fight. Those of later waves fight in any case.
function KeysGuide:BeginInEarnest()
  self.isSerious = true
  local enemies = self.battle:GetAllEnemys()
  for i = 0, enemies.Count - 1 do
    enemies:At(i):StartAIDefault()
  end
end

function KeysGuide:OnNPCGroupCleared()
  self.isSerious = true
end

function KeysGuide:OnBattleStart()
  self.walkHint = Battle.UI.Node:Below(UIBattleStartWait, true)
end

function KeysGuide:OnSkillBtnsInit(buttons)
  self.buttons = buttons.panel.arSkBtns
end

function KeysGuide:OnPlayerSelfSet(hero)
  self.hero = hero
  self.number = self.number or WALKING
  self.uses = 0
  self.listener = self.listener or ScriptObject.new("KeysListener", {self})
  hero.mBattleSkills:AddLuaListener(self.listener, nil)
end

function KeysGuide:OnSkillStart(chain)
  self.number = math.max(self.number, WALKING + 1)       -- whoever fights needs no lesson in walking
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

-- The number of the lesson to show now. After the last lesson it is one higher, for the praise. Nil while a form or the
-- battle's own hint shows, and when all is over. To be called once a frame, since it also counts the praise's seconds.
function KeysGuide:Due(seconds)
  local state = self.hero:GetState()
  if self.number == WALKING and (state == ePlayerState.move or state == ePlayerState.movefast) then
    self.number = WALKING + 1
  end
  if self.over or self.walkHint.IsLive or Battle.UI:GetActiveForm() then
    return nil
  end
  if self.praise then
    self.praise = self.praise - seconds
    self.over = self.praise <= 0
  end
  return self.number
end

function KeysGuide:OnUpdate(seconds)
  self:Show(self.hero and self.walkHint and self:Due(seconds))
end

function KeysGuide:Show(number)
  if number == self.shown then
    return
  end
  self.shown = number
  local overlay = Guide.Overlay()
  local lesson = LESSONS[number]
  overlay:HideAll()
  if lesson then
    overlay:ShowTipText(lesson.text)
    overlay:ShowTipClick(lesson.first and self.buttons[lesson.first], RING_SCALE)
  elseif number then
    overlay:ShowTipText("就这么打！火槽满了按 O 放大招")
  end
end

function KeysGuide:OnBattleEnd(result)
  self.over = true
  self:Show(nil)
end

function KeysGuide:OnLeave()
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

local WATCHING_DISTANCE = 2.5
local STRIDE_SECONDS = 0.6

-- Comes up to the hero and does no more. PlayerAI_Lua makes one, and calls Idle when the queue of actions is empty.
Class("OnlookerAI")

function OnlookerAI:Init(enemy, ai)
  self.enemy = enemy
  self.ai = ai
end

function OnlookerAI:Start()
  self:Idle()
end

function OnlookerAI:Idle()
  local hero = Battle.Cur:GetSelfPlayer()
  if Vector3.Distance(self.enemy:GetPos(), hero:GetPos()) > WATCHING_DISTANCE then
    self.ai:PushActionFollowMove(hero, WATCHING_DISTANCE * 0.9, STRIDE_SECONDS)
  else
    self.ai:PushActionWait(STRIDE_SECONDS)
  end
end
